import type { ViewDescription } from '#engine/view/ViewDescription';
import { iconButton } from '../iconButton';
import { taskBoard } from '../taskBoard';

/** The controls over the maps that all players share. */
export const WorldMapMainUIUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    {
      type: 'Box',
      props: { var: 'mcLeftView', width: 480, height: 750, mouseThrough: true },
      child: [
        {
          type: 'Image',
          props: { skin: 'main/plate.png', x: 90, y: 22, width: 250, height: 48, sizeGrid: '0,24,0,24' },
        },
        {
          type: 'Image',
          props: { skin: 'main/expBack.png', x: 120, y: 72, width: 177, height: 19, sizeGrid: '0,9,0,9' },
        },
        {
          type: 'Image',
          props: { skin: 'main/worldMap/exp.png', x: 125, y: 77, width: 167, height: 9 },
          child: [{ type: 'Rect', props: { var: 'mcExpMask', renderType: 'mask', width: 167, height: 9 } }],
        },
        { type: 'Image', props: { skin: 'main/headRing.png', x: 11, y: 9, width: 128, height: 128 } },
        {
          type: 'Image',
          props: { var: 'imgHead', x: 17, y: 15, width: 116, height: 116, mouseEnabled: true },
        },
        { type: 'Image', props: { var: 'imgFrame', x: 4, y: 2, width: 141, height: 141 } },
        {
          type: 'Label',
          props: {
            var: 'txtName',
            x: 146,
            y: 34,
            width: 147,
            height: 22,
            align: 'center',
            overflow: 'hidden',
            fontSize: 21,
          },
        },
        { type: 'Image', props: { skin: 'main/worldMap/level.png', x: 298, y: 27, width: 38, height: 38 } },
        {
          type: 'Label',
          props: {
            var: 'txtLevel',
            x: 304.5,
            y: 36.5,
            width: 25,
            align: 'center',
            fontSize: 20,
            bold: true,
            color: '#ffffff',
          },
        },
        iconButton('btnFriend', 56, 286, { isScale: false, sysOpen: 5, redPoint: '1101' }),
        iconButton('btnFamily', 56, 380, { sysOpen: 17, redPoint: '801,802' }),
      ],
    },
    iconButton('btnPet', 56, 192, {
      skin: 'main/btnVipPet.png',
      isScale: false,
      sysOpen: 31,
      redPoint: '5201',
    }),
    {
      type: 'Box',
      props: { var: 'mcRightView', x: 1334, width: 480, height: 750, anchorX: 1, mouseThrough: true },
      child: [
        iconButton('btnActivity', 428, 106, {
          skin: 'main/btnAct.png',
          isScale: false,
          sysOpen: 7,
          redPoint: '3301,3302,3304,3305',
        }),
        taskBoard(146, 160),
        iconButton('btnTask', 428, 200, { isScale: false, redPoint: '2501,2502' }),
        iconButton('btnCloth', 428, 294, { sysOpen: 2, redPoint: '4601' }),
        {
          type: 'Image',
          props: {
            var: 'btnWareHouse',
            skin: 'main/worldMap/wareHouse.png',
            x: 160,
            y: 640,
            width: 97,
            height: 100,
            mouseEnabled: true,
          },
        },
        {
          type: 'Image',
          props: {
            var: 'btnWorldMap',
            skin: 'main/worldMap/worldMap.png',
            x: 262,
            y: 534,
            width: 214,
            height: 212,
            mouseEnabled: true,
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;

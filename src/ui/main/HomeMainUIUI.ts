/*
 * Lays out the home screen in two blocks, with the player's state on the left and the entries to
 * other screens on the right, and holds the animation that changes the button bar. The blocks let
 * touches through where they have no control, so the home beneath stays usable. In the bar,
 * boxHome and boxAdv lie on top of each other. The animation ani1 finds its nodes by compId, hides
 * one box and shows the other at frame 10, and turns btnChange once while its picture changes.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { iconButton } from './iconButton';
import { spriteBuildQueueUI } from './render/spriteBuildQueueUI';
import { taskBoard } from './taskBoard';

/** The y of the rows in the right block: the top row, and those of the column below it. */
const LINES = [106, 200, 294, 388, 482] as const;
/**
 * The x of the right column within the right block, which is shared by btnShop at the end of the
 * top row and the four buttons below it. The other places in the top row are counted from here in
 * steps of 100: 548, 448, 348, 248 and 148. The block is 700 wide and hangs by its right edge at
 * 1334, so its left edge is at 634 and this column stands at 634 + 648 = 1282 of the view.
 */
const COLUMN = 648;
/**
 * The y of the buttons in both groups, measured within their boxes. Both boxes start at the same
 * corner of the bar, so a button of one group lies exactly where its counterpart of the other
 * does: place 3 gives x = 50 + 3 * 104 = 362 for btnEdit and for btnTrain. A different line for
 * one group would make the buttons jump when the groups change. The bar starts at y 644, so the
 * buttons stand at 694 in the block.
 */
const GROUP_LINE = 50;

/** A button of the bar. The bar has two groups of buttons, and shows one at a time in the same places. */
const swapped = <const Name extends string, const Id extends number>(
  name: Name,
  place: number,
  compId: Id,
  more: Parameters<typeof iconButton>[3] = {},
) => ({ ...iconButton(name, 50 + place * 104, GROUP_LINE, more), compId }) as const;

/**
 * Changes the alpha of one button from frame 0 to the frame given as end, which must be above 0.
 * The target has to be the compId that swapped gave the button. The home buttons are gone by
 * frames 2, 4, 6 and 8, before their box hides at 10. The others end at 12 to 18 but also start at
 * 0, so when their box appears at 10, number 24 is already at 10 / 12 = 0.83 and number 21 at 10 /
 * 18 = 0.56, which makes them fill in from right to left.
 */
const fading = <const Id extends number>(target: Id, from: number, to: number, end: number) =>
  ({
    target,
    keyframes: {
      alpha: [
        { index: 0, value: from, tween: true },
        { index: end, value: to },
      ],
    },
  }) as const;

/** The controls over the player's own home. */
export const HomeMainUIUI = {
  type: 'View',
  props: { width: 1340, height: 760, mouseThrough: true },
  child: [
    {
      type: 'Box',
      props: { var: 'mcLeftView', width: 700, height: 750, mouseThrough: true },
      child: [
        {
          type: 'Image',
          props: { skin: 'main/plate.png', x: 76, y: 16, width: 254, height: 46, sizeGrid: '0,24,0,24' },
        },
        {
          type: 'Image',
          props: { skin: 'main/expBack.png', x: 96, y: 62, width: 186, height: 24, sizeGrid: '0,11,0,11' },
        },
        {
          type: 'Image',
          props: { skin: 'main/exp.png', x: 100, y: 66, width: 178, height: 16, sizeGrid: '0,8,0,8' },
          child: [{ type: 'Rect', props: { var: 'expMask', renderType: 'mask', width: 178, height: 16 } }],
        },
        {
          type: 'Label',
          props: { var: 'txtExp', x: 100, y: 64, width: 178, align: 'center', fontSize: 20, bold: true },
        },
        { type: 'Image', props: { skin: 'main/headRing.png', x: 0, y: -1, width: 116, height: 116 } },
        { type: 'Image', props: { var: 'btnInfo', x: 4, y: 2, width: 108, height: 108 } },
        { type: 'Image', props: { var: 'imgFrame', x: 4, y: 2, width: 108, height: 108 } },
        {
          type: 'Label',
          props: {
            var: 'txtNick',
            x: 116,
            y: 27,
            width: 140,
            height: 22,
            overflow: 'hidden',
            fontSize: 21,
          },
        },
        { type: 'Label', props: { text: 'Lv.', x: 258, y: 28, fontSize: 20, bold: true, color: '#b56c14' } },
        {
          type: 'Label',
          props: { var: 'txtUserLevel', x: 285, y: 28, fontSize: 20, bold: true, color: '#b56c14' },
        },
        {
          type: 'List',
          props: { var: 'listElf', x: 342, y: 22, width: 158, height: 35, repeatX: 3, spaceX: -2 },
          child: [{ type: 'Elf', props: { runtime: spriteBuildQueueUI, renderType: 'render' } }],
        },
        {
          ...iconButton('btnRainbow', 546, 36, { width: 64, height: 64, visible: false }),
          child: [
            {
              type: 'Label',
              props: {
                var: 'txRainbowTime',
                x: -18,
                y: 58,
                width: 100,
                align: 'center',
                fontSize: 20,
                bold: true,
                stroke: 4,
              },
            },
          ],
        },
        iconButton('btnVipPet', 50, 154, {
          width: 76,
          height: 76,
          isScale: false,
          sound: '',
          sysOpen: 31,
          redPoint: '5201',
        }),
        iconButton('btnFriend', 46, 580, { width: 76, height: 76, sysOpen: 5, redPoint: '1101' }),
        iconButton('btnFamily', 46, 654, { width: 76, height: 76, sysOpen: 17, redPoint: '801,802' }),
        {
          type: 'Box',
          props: { var: 'boxWareIcon', x: -90, y: 292, width: 142, height: 116 },
          child: [
            {
              type: 'Image',
              props: {
                skin: 'main/wareTab.png',
                x: 36,
                y: 24,
                width: 106,
                height: 64,
                sizeGrid: '22,22,22,22',
              },
            },
            { type: 'Image', props: { skin: 'main/wareIcon.png', x: 102, y: 38, width: 34, height: 34 } },
            { type: 'Image', props: { skin: 'main/ware.png', width: 92, height: 116 } },
            {
              type: 'Image',
              // Stretched together with its mask, to fill the width of the glass.
              props: { var: 'imgPro', x: 18, y: 11, width: 40, height: 77, scaleX: 1.4 },
              child: [
                {
                  type: 'Rect',
                  props: { var: 'imgProgressMask', renderType: 'mask', width: 40, height: 77 },
                },
              ],
            },
            {
              type: 'Label',
              props: {
                var: 'txtMaterialNum',
                x: -4,
                y: 91,
                width: 100,
                align: 'center',
                fontSize: 20,
                bold: true,
              },
            },
          ],
        },
      ],
    },
    {
      type: 'Box',
      props: { var: 'mcRightView', x: 1334, width: 700, height: 750, anchorX: 1, mouseThrough: true },
      child: [
        iconButton('btnShop', COLUMN, LINES[0]),
        iconButton('btnMail', 548, LINES[0], { sysOpen: 4, redPoint: '4501,4502,4503' }),
        iconButton('btnAct', 448, LINES[0], { sysOpen: 7, redPoint: '3301,3302,3303,3304,3305' }),
        iconButton('btnCharge', 348, LINES[0], { sysOpen: 26, redPoint: '5303,5304,5305' }),
        {
          type: 'Box',
          props: {
            var: 'boxLuckyDraw',
            x: 248,
            y: LINES[0],
            width: 84,
            height: 84,
            anchorX: 0.5,
            anchorY: 0.5,
            mouseThrough: true,
          },
          child: [iconButton('btnLuckyDraw', 42, 42, { isScale: false, sysOpen: 24 })],
        },
        {
          ...iconButton('btnLimit', 148, LINES[0]),
          child: [
            {
              type: 'Label',
              props: {
                var: 'txtLimitTime',
                x: -8,
                y: 82,
                width: 100,
                align: 'center',
                fontSize: 20,
                bold: true,
                stroke: 4,
              },
            },
          ],
        },
        {
          type: 'Box',
          props: {
            var: 'boxNewbie',
            x: 316,
            y: LINES[1],
            width: 84,
            height: 84,
            anchorX: 0.5,
            anchorY: 0.5,
            mouseThrough: true,
          },
          child: [iconButton('btnNewbie', 42, 42, { sysOpen: 27 })],
        },
        iconButton('btnFirstRecharge', 216, LINES[1], { sysOpen: 25, redPoint: '5306', removeId: 1 }),
        taskBoard(366, LINES[1] - 40),
        iconButton('btnTask', COLUMN, LINES[1], { redPoint: '2501,2502' }),
        iconButton('btnCloth', COLUMN, LINES[2], { sysOpen: 2, redPoint: '4601' }),
        iconButton('btnBless', COLUMN, LINES[3], { sysOpen: 13, redPoint: '2401' }),
        iconButton('btnCollect', COLUMN, LINES[4], { sysOpen: 12, redPoint: '701,702,703,704,705' }),
        {
          type: 'Box',
          props: { x: 161, y: 644, width: 557, height: 106, mouseThrough: true },
          child: [
            {
              type: 'Image',
              props: {
                skin: 'main/bar.png',
                x: -23,
                y: 26,
                width: 580,
                height: 110,
                sizeGrid: '40,40,40,40',
              },
              compId: 1,
            },
            {
              type: 'Box',
              props: { var: 'boxHome', width: 416, height: 106, mouseThrough: true },
              child: [
                swapped('btnWorldMap', 0, 11, { sysOpen: 1 }),
                swapped('btnProduce', 1, 12),
                swapped('btnOrder', 2, 13, { sysOpen: 8, redPoint: '1301' }),
                swapped('btnEdit', 3, 14),
              ],
              compId: 2,
            },
            {
              type: 'Box',
              props: { var: 'boxAdv', width: 416, height: 106, mouseThrough: true },
              child: [
                swapped('btnRoleTrain', 0, 21, { sysOpen: 14 }),
                swapped('btnRoleRelation', 1, 22, { sysOpen: 16, redPoint: '2701' }),
                swapped('btnAdventure', 2, 23, { sysOpen: 10, redPoint: '301' }),
                swapped('btnTrain', 3, 24, { sysOpen: 19 }),
              ],
              compId: 3,
            },
            {
              type: 'Image',
              props: {
                var: 'btnChange',
                skin: 'main/jyIco.png',
                x: 478,
                y: 52,
                width: 92,
                height: 92,
                anchorX: 0.5,
                anchorY: 0.5,
                mouseEnabled: true,
              },
              compId: 4,
            },
          ],
        },
      ],
    },
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 60,
      action: 0,
      nodes: [
        {
          target: 1,
          keyframes: {
            x: [
              { index: 0, value: -23, tween: true },
              { index: 10, value: 395, tween: true },
              { index: 14, value: -23 },
            ],
            width: [
              { index: 0, value: 580, tween: true },
              { index: 10, value: 162, tween: true },
              { index: 14, value: 580 },
            ],
          },
        },
        {
          target: 2,
          keyframes: {
            visible: [
              { index: 0, value: true },
              { index: 10, value: false },
            ],
          },
        },
        {
          target: 3,
          keyframes: {
            visible: [
              { index: 0, value: false },
              { index: 10, value: true },
            ],
          },
        },
        fading(11, 1, 0, 2),
        fading(12, 1, 0, 4),
        fading(13, 1, 0, 6),
        fading(14, 1, 0, 8),
        fading(24, 0, 1, 12),
        fading(23, 0, 1, 14),
        fading(22, 0, 1, 16),
        fading(21, 0, 1, 18),
        {
          target: 4,
          keyframes: {
            rotation: [
              { index: 0, value: 0, tween: true },
              { index: 20, value: 360 },
            ],
            alpha: [
              { index: 0, value: 1, tween: true },
              { index: 10, value: 0.5, tween: true },
              { index: 20, value: 1 },
            ],
            skin: [
              { index: 0, value: 'main/jyIco.png' },
              { index: 10, value: 'main/mxIco.png' },
            ],
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;

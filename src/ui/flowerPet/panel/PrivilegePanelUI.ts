import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemList } from '../../commonUI/items';
import { picture } from '../../commonUI/nodes';
import { CENTRED, INK, label, outlined, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/** The next card: its pet, its privileges, its chest and its price. */
export const PrivilegePanelUI = {
  type: 'View',
  props: { width: 716, height: 541 },
  child: [
    ground('window', { width: 716, height: 541 }),
    ground('sky', { x: 30, y: 30, width: 226, height: 346 }),
    picture('imgLight', { skin: 'unpack/flowerPet/light.png', x: 33, y: 60, width: 220, height: 220 }),
    { type: 'Box', props: { var: 'petSp', x: 143, y: 186, scaleX: 0.65, scaleY: 0.65 } },
    {
      type: 'Image',
      props: { var: 'imgExtra', skin: 'unpack/flowerPet/extra.png', x: 30, y: 30, width: 656, height: 346 },
      child: [
        label('txExtra', { ...CENTRED, ...outlined('pink', 32), x: 236, y: 200, width: 420, height: 50 }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxDes' },
      child: [
        words('有效期', { x: 56, y: 318 }),
        label('txTime', { ...CENTRED, ...outlined('blue', 36), x: 124, y: 306, width: 80, height: 44 }),
        words('天', { x: 206, y: 318 }),
        picture('imgRibbon', { skin: 'commonUI/ribbon.png', x: 276, y: 26, width: 400, height: 72 }),
        label('txTitle', { ...CENTRED, ...outlined('pink', 28), x: 276, y: 31, width: 400, height: 48 }),
        label('txPrivilege', { x: 284, y: 110, width: 400, fontSize: 21, leading: 12 }),
      ],
    },
    ground('inset', { x: 30, y: 386, width: 456, height: 126 }),
    words('每日宝箱', { x: 50, y: 394, fontSize: 20, color: INK.soft }),
    itemList('list', { x: 46, y: 420, width: 708, spaceX: 33 }, 0.6),
    {
      type: 'VelaButton',
      props: {
        var: 'btnBuy',
        skin: 'commonBtn/btn_l_y.png',
        sizeGrid: '0,30,0,30',
        x: 590,
        y: 452,
        width: 180,
        height: 76,
        isScale: true,
      },
      child: [label('txPrice', { ...CENTRED, ...outlined('yellow', 32), width: 180, height: 70 })],
    },
  ],
} as const satisfies ViewDescription;

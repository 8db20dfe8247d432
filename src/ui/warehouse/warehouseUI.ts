/*
 * Lays out the warehouse window, with a scrolling grid of items and a progress bar on the left and
 * the upgrade column on the right. Both lists create their entries from the imported render views,
 * so the sizes of those views and the lists here must fit together. Contents, progress and
 * visibility are left to the code that uses the view.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';
import { itemRenderUI } from './itemRenderUI';
import { upgradeItemRenderUI } from './upgradeItemRenderUI';

/**
 * Shared by the bar and its mask, so that the full mask covers the bar exactly. The frame of 526
 * by 30 leaves a border of 3 on each side.
 */
const BAR = { width: 520, height: 24 } as const;
const SIDE = { ...CENTRED, x: 716, width: 252 } as const;

/**
 * Five cells of 120 with four gaps of 10 fill the item list's width of 640. `canUpgrade` and
 * `cost` both start at y 432, so they are alternatives for the same place.
 */
export const warehouseUI = {
  type: 'View',
  props: { width: 1000, height: 610 },
  child: [
    ...popupWindow('材料仓库'),
    ground('inset', { x: 32, y: 62, width: 670, height: 452 }),
    {
      type: 'List',
      props: {
        var: 'itemList',
        x: 47,
        y: 74,
        width: 640,
        height: 428,
        repeatX: 5,
        spaceX: 10,
        spaceY: 8,
        vScrollBarSkin: '',
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: itemRenderUI } }],
    },
    { type: 'Image', props: { skin: 'warehouse/barBack.png', x: 40, y: 533, width: 526, height: 30 } },
    {
      type: 'Image',
      props: { ...BAR, var: 'progressbar', skin: 'warehouse/bar.png', x: 43, y: 536 },
      child: [{ type: 'Rect', props: { ...BAR, var: 'barMask', renderType: 'mask' } }],
    },
    label('txtProgress', { ...CENTRED, x: 570, y: 533, width: 136, height: 30, fontSize: 24 }),
    ground('cream', { x: 716, y: 62, width: 252, height: 512 }),
    label('txtLevel', { ...SIDE, y: 82, fontSize: 26 }),
    {
      type: 'List',
      props: { var: 'upgradeList', x: 734, y: 128, repeatX: 1, spaceY: 8 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: upgradeItemRenderUI } }],
    },
    label('canUpgrade', { ...SIDE, text: '材料齐全啦', y: 432, height: 44, fontSize: 24, color: INK.good }),
    {
      type: 'Box',
      props: { var: 'cost', x: 740, y: 432 },
      child: [
        words('补足需要', { y: 11 }),
        { type: 'Image', props: { var: 'imgLeaf', x: 94, width: 44, height: 44 } },
        label('costNum', { x: 142, y: 10, fontSize: 24 }),
      ],
    },
    button('btnUpgrade', '升级', 'yellow', { x: 842, y: 522 }),
    { type: 'Box', props: { var: 'boxTip', width: 120 } },
  ],
} as const satisfies ViewDescription;

/*
 * Describes the warehouse window as static data: a scrolling grid of goods, a message for an empty
 * warehouse, a capacity readout and an upgrade button. Code that drives the view reaches the parts
 * through their var names. The grid and the message are both present in the tree and share one
 * rectangle, so whoever fills the list must also choose which of them shows.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { RewardItemUI } from '../commonUI/RewardItemUI';
import { scrollTrack } from '../commonUI/scrollTrack';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

/**
 * Shared by the list and the empty message so that they cover the same area. Six columns take 6 *
 * 108 + 5 * 22 = 758 of the 771.
 */
const GRID = { x: 52, y: 78, width: 771, height: 387 } as const;
/**
 * Picked by position: the third child of RewardItemUI must stay the one wanted here.
 */
const [, , count] = RewardItemUI.child;

/**
 * One cell of the grid. The third child of RewardItemUI is copied with a new place and width and
 * keeps its other props, its var included if it has one.
 */
const goodsCell = {
  type: 'Box',
  props: { renderType: 'render', width: 108, height: 107 },
  child: [
    { type: 'Image', props: { var: 'imgBoard', width: 108, height: 108 } },
    {
      type: 'VelaButton',
      props: { var: 'btnIcon', x: 54, y: 54, width: 108, height: 108, isScale: true },
      child: [{ type: 'Image', props: { var: 'imgIcon', x: 14, y: 12, width: 80, height: 80 } }],
    },
    { ...count, props: { ...count.props, x: 0, y: 72, width: 102 } },
  ],
} as const;

/**
 * txFull has its middle at 760, 524, almost the position of btnUpgrade, so only one of the two
 * should show at a time.
 */
export const BackpackModuleUI = {
  type: 'View',
  props: { width: 890, height: 590 },
  child: [
    ...popupWindow('仓库'),
    ground('inset', { x: 32, y: 62, width: 826, height: 419 }),
    {
      type: 'List',
      props: { ...GRID, var: 'list', repeatX: 6, spaceX: 22, spaceY: 20, vScrollBarSkin: '' },
      child: [goodsCell],
    },
    scrollTrack('boxBar', 'bar', { x: 830, y: 91, height: 361 }),
    {
      type: 'Box',
      props: { ...GRID, var: 'mcEmpty' },
      child: [
        { type: 'Image', props: { skin: 'backpack/empty.png', centerX: 0, y: 70, width: 170, height: 170 } },
        words('仓库空空的，去花园里收获一些吧~', {
          ...CENTRED,
          y: 260,
          width: 771,
          fontSize: 26,
          color: INK.soft,
        }),
      ],
    },
    {
      type: 'Image',
      props: { skin: 'commonUI/capsule.png', x: 66, y: 502, width: 290, height: 44, sizeGrid: '0,18,0,18' },
    },
    { type: 'Image', props: { skin: 'backpack/crate.png', x: 40, y: 492, width: 64, height: 64 } },
    label('txNum', { ...CENTRED, x: 100, y: 502, width: 246, height: 44, fontSize: 26 }),
    label('txFull', {
      ...CENTRED,
      text: '已升至满级',
      x: 670,
      y: 502,
      width: 180,
      height: 44,
      fontSize: 26,
      color: INK.good,
    }),
    button('btnUpgrade', '扩容', 'yellow', { x: 760, y: 526, height: 64 }),
  ],
} as const satisfies ViewDescription;

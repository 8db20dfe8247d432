/*
 * Lays out the purchase plan: its amounts in a line at the top, ten rewards in a grid, and the
 * price with its button at the lower left. The picture imgHaveBuy lies over boxBuy, so the two
 * stand for different states, and hiding boxBuy removes price and button together.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { CENTRED, INK, label, outlined, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { FRAME, mark, picture } from '../parts';
import { LeafRenderUI } from '../render/LeafRenderUI';

/**
 * Used twice in one HBox. It has no x because the HBox places its children in a row, and no var
 * because two nodes would then claim one field.
 */
const leaf = {
  type: 'Image',
  props: { skin: 'res/itemIcon/money/9900002.png', width: 48, height: 48 },
} as const;
/**
 * Only txtAtOnce adds a fixed width, which keeps the words after it in place however many digits
 * it shows.
 */
const AMOUNT = { fontSize: 34, color: INK.bad } as const;

export const LeafPanelUI = {
  type: 'View',
  props: FRAME,
  child: [
    { type: 'Image', props: { skin: 'unpack/activity/leafBg.png', x: 36, y: 56, width: 260, height: 530 } },
    picture('sayPlan', { x: 46, y: 68, width: 240, height: 112 }),
    picture('titlePlan', { x: 306, y: 50, width: 270, height: 60 }),
    ground('mint', { x: 306, y: 114, width: 738, height: 72 }),
    {
      type: 'HBox',
      props: { x: 380, y: 124, height: 48, space: 10, align: 'middle' },
      child: [
        words('购买计划立得', { fontSize: 28 }),
        leaf,
        label('txtAtOnce', { ...AMOUNT, width: 100 }),
        words('升级再领', { fontSize: 28 }),
        leaf,
        label('txtLater', AMOUNT),
      ],
    },
    ground('inset', { x: 306, y: 192, width: 738, height: 394 }),
    {
      type: 'List',
      props: { var: 'list', x: 320, y: 204, repeatX: 5, repeatY: 2, spaceX: 5, spaceY: 6 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: LeafRenderUI } }],
    },
    {
      type: 'Box',
      props: { var: 'boxBuy', x: 56, y: 456, width: 220, height: 120 },
      child: [
        label('txtPrice', { ...outlined('pink', 38), ...CENTRED, width: 220, height: 46 }),
        button('btnBuy', '购买', 'yellow', { x: 110, y: 84, width: 200, sound: 'normal' }),
      ],
    },
    mark('imgHaveBuy', 'bought', { x: 78, y: 467, width: 176, height: 108 }),
  ],
} as const satisfies ViewDescription;

/*
 * Lays out one order for the side of the board: who asks, what is wanted, what is paid, and
 * buttons to refresh or deliver. Its size equals that of waitPanelUI, so either fits the same
 * place.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemList } from '../../commonUI/items';
import { CENTRED, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { orderItemRenderUI } from '../render/orderItemRenderUI';

/**
 * The anchors make x and y of imgRole its middle, so portraits of different sizes stay centred at
 * 76, 94. Four cells of 104 fill the 416 of itemList, and rewardList comes to the same width, as
 * 612 × 0.68 is about 416.
 */
export const taskPanelUI = {
  type: 'View',
  props: { width: 460, height: 560 },
  child: [
    {
      type: 'Image',
      props: { var: 'imgRole', x: 76, y: 94, scaleX: 0.25, scaleY: 0.25, anchorX: 0.5, anchorY: 0.5 },
    },
    ground('cream', { x: 140, y: 20, width: 304, height: 150 }),
    label('txNpc', { ...CENTRED, x: 140, y: 32, width: 304, height: 36, fontSize: 26 }),
    label('dialog', {
      ...CENTRED,
      x: 150,
      y: 70,
      width: 284,
      height: 84,
      fontSize: 21,
      leading: 6,
      wordWrap: true,
    }),
    words('订单详情', { x: 28, y: 198 }),
    {
      type: 'List',
      props: { var: 'itemList', x: 22, y: 230, width: 416, height: 100, repeatY: 1 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: orderItemRenderUI } }],
    },
    words('订单奖励', { x: 28, y: 338 }),
    itemList('rewardList', { x: 22, y: 370, width: 612, height: 150 }, 0.68),
    button('refresh', '刷新', 'blue', { x: 128, y: 512 }),
    button('accept', '交付', 'yellow', { x: 332, y: 512, sound: 'sure' }),
  ],
} as const satisfies ViewDescription;

import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { popupWindow } from '../../commonUI/windowParts';
import { DeliverOrderItemUI } from '../items/DeliverOrderItemUI';

/** The goods of an order. The panel is so low that none of its buttons is where the player has just tapped the pot. */
export const DeliverOrderPanelUI = {
  type: 'View',
  props: { width: 930, height: 580, mouseThrough: true },
  child: [
    {
      type: 'Box',
      props: { y: 150, width: 930, height: 430 },
      child: [
        ...popupWindow('驿站订单'),
        button('btnDetail', '奖励一览', 'blue', { x: 465, y: 90 }),
        {
          type: 'List',
          props: { var: 'list', x: 40, y: 158, width: 850, height: 230, repeatY: 1 },
          child: [{ type: 'Box', props: { renderType: 'render', runtime: DeliverOrderItemUI } }],
        },
      ],
    },
  ],
} as const satisfies ViewDescription;

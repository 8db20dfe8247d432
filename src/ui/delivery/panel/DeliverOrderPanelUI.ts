import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { popupWindow } from '../../commonUI/windowParts';
import { DeliverOrderItemUI } from '../items/DeliverOrderItemUI';

export const DeliverOrderPanelUI = {
  type: 'View',
  props: { width: 930, height: 430 },
  child: [
    ...popupWindow('驿站订单'),
    {
      type: 'List',
      props: { var: 'list', x: 40, y: 80, width: 850, height: 230, repeatY: 1 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: DeliverOrderItemUI } }],
    },
    button('btnDetail', '奖励一览', 'blue', { x: 465, y: 364 }),
  ],
} as const satisfies ViewDescription;

import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemList } from '../commonUI/items';
import { SHORTAGE_WINDOW, shortageWindow } from '../commonUI/shortageWindow';

/** Pays leaves for the missing goods of an order. */
export const ReplePanelUI = {
  type: 'View',
  props: SHORTAGE_WINDOW,
  child: [
    ...shortageWindow('txCost', 'btnCom'),
    itemList('list', { x: SHORTAGE_WINDOW.width / 2, y: 122, anchorX: 0.5 }, 0.8),
  ],
} as const satisfies ViewDescription;

/*
 * Describes a panel that reuses the shared shortage window and its props. The item cell comes
 * last, so it is drawn over the window.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemCell } from '../../commonUI/items';
import { SHORTAGE_WINDOW, shortageWindow } from '../../commonUI/shortageWindow';

export const DeliverLeafSubitPanelUI = {
  type: 'View',
  props: SHORTAGE_WINDOW,
  child: [...shortageWindow('cost', 'btnOk'), itemCell('item', { x: 259, y: 122 }, 0.8)],
} as const satisfies ViewDescription;

import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemCell } from '../../commonUI/items';
import { shortageWindow } from '../../commonUI/shortageWindow';

export const DeliverLeafSubitPanelUI = {
  type: 'View',
  props: { width: 560, height: 420 },
  child: [...shortageWindow(560), itemCell('item', { x: 219, y: 122 }, 0.8)],
} as const satisfies ViewDescription;

/*
 * Lays out one cell of the warehouse's item list, with an item above its sell button; the list's
 * five columns rely on its width.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { itemCell } from '../commonUI/items';

export const itemRenderUI = {
  type: 'Box',
  props: { width: 120, height: 150 },
  child: [
    itemCell('icon', { x: 3 }, 0.75),
    button('sell', '出售', 'yellow', { x: 60, y: 128, width: 100, height: 44 }),
  ],
} as const satisfies ViewDescription;

/*
 * Lays out the dialog for selling all of a material: the cells `material` and `beans` stand on an
 * inset panel with an arrow between them, and the buttons `cancel` and `ok` lie below.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { itemCell } from '../commonUI/items';
import { ground, popupWindow } from '../commonUI/windowParts';

export const sellPanelUI = {
  type: 'View',
  props: { width: 640, height: 400 },
  child: [
    ...popupWindow('全部出售'),
    ground('inset', { x: 40, y: 66, width: 560, height: 200 }),
    itemCell('material', { x: 100, y: 82 }),
    { type: 'Image', props: { skin: 'alert/arrow.png', x: 286, y: 126 } },
    itemCell('beans', { x: 388, y: 82 }),
    button('cancel', '取消', 'pink', { x: 200, y: 326 }),
    button('ok', '出售', 'green', { x: 440, y: 326 }),
  ],
} as const satisfies ViewDescription;

import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemCell } from '../../commonUI/items';

export const DeliverOrderItemUI = {
  type: 'View',
  props: { width: 170, height: 230 },
  child: [
    itemCell('item', { x: 9, y: 0 }),
    {
      type: 'Image',
      props: { var: 'imgBox', skin: 'delivery/red.png', x: 30, y: 20, width: 110, height: 110 },
    },
    button('btn', '交付', 'yellow', { x: 85, y: 190, width: 140, height: 62 }),
  ],
} as const satisfies ViewDescription;

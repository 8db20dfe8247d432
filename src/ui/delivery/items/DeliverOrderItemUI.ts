/*
 * Describes one cell in the list of an order's goods. The text in `imgBox` and the button `btn`
 * take the same strip at the bottom, so only one of them should be visible at a time.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemCell } from '../../commonUI/items';
import { CENTRED, INK, words } from '../../commonUI/text';

export const DeliverOrderItemUI = {
  type: 'View',
  props: { width: 170, height: 230 },
  child: [
    itemCell('item', { x: 9, y: 0 }),
    {
      type: 'Box',
      props: { var: 'imgBox' },
      child: [
        { type: 'Image', props: { skin: 'delivery/red.png', x: 21, y: 6, width: 128, height: 128 } },
        words('已装好', { ...CENTRED, y: 168, width: 170, height: 40, fontSize: 24, color: INK.good }),
      ],
    },
    button('btn', '交付', 'yellow', { x: 85, y: 190, width: 140, height: 62, sound: 'sure' }),
  ],
} as const satisfies ViewDescription;

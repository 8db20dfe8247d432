/*
 * Draws one potion, with the number owned over the icon's lower part and the experience it gives
 * below. `txtHave` is aligned right, so longer numbers grow to the left from x 96.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, label, outlined, words } from '../commonUI/text';

export const ExpRenderUI = {
  type: 'Box',
  props: { width: 110, height: 122 },
  child: [
    { type: 'Image', props: { var: 'imgBg', x: 7, width: 96, height: 96 } },
    { type: 'Image', props: { var: 'imgIcon', x: 19, y: 10, width: 72, height: 72 } },
    label('txtHave', { ...outlined('grey', 20), x: 10, y: 66, width: 86, align: 'right' }),
    words('Exp', { x: 8, y: 99, fontSize: 20, color: INK.good }),
    label('txtAddExp', { x: 46, y: 99, fontSize: 20 }),
  ],
} as const satisfies ViewDescription;

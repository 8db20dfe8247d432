import type { ViewDescription } from '#engine/view/ViewDescription';
import { label } from '../commonUI/text';
import { progressBar } from './albumParts';

/** How much of a collection the player has, in per cent. The last 50 of its width are the number's. */
export const CollectionProgressUI = {
  type: 'Box',
  props: { width: 226, height: 28 },
  child: [
    ...progressBar('imgBar', 'imgMask', { x: 0, y: 3, width: 176 }),
    label('txt', { x: 176, width: 56, height: 28, fontSize: 20, align: 'right', valign: 'middle' }),
  ],
} as const satisfies ViewDescription;

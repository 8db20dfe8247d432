import type { ViewDescription } from '#engine/view/ViewDescription';
import { label } from '../commonUI/text';
import { progressBar } from './albumParts';

/** The player's progress in a collection, in per cent. The number takes the last 50 of the width. */
export const CollectionProgressUI = {
  type: 'Box',
  props: { width: 226, height: 28 },
  child: [
    ...progressBar('imgBar', 'imgMask', { x: 0, y: 3, width: 176 }),
    label('txt', { x: 176, width: 56, height: 28, fontSize: 20, align: 'right', valign: 'middle' }),
  ],
} as const satisfies ViewDescription;

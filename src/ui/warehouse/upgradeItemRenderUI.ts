/*
 * Lays out one row of the warehouse's upgrade list, with the picture `img` on the left and the
 * text `num` centred in the space beside it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

export const upgradeItemRenderUI = {
  type: 'Box',
  props: { width: 216, height: 92 },
  child: [
    ground('paper', { width: 216, height: 92 }),
    { type: 'Image', props: { var: 'img', x: 12, y: 10, width: 70, height: 70 } },
    label('num', { ...CENTRED, x: 84, width: 122, height: 92, fontSize: 26 }),
  ],
} as const satisfies ViewDescription;

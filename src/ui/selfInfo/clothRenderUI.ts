/*
 * Draws one tile of the clothes list: a picture on paper with a centred line for the type of
 * clothing below it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

export const clothRenderUI = {
  type: 'Box',
  props: { width: 124, height: 136 },
  child: [
    ground('paper', { width: 124, height: 136 }),
    { type: 'Image', props: { var: 'img', x: 16, y: 8, width: 92, height: 92 } },
    label('txtClothType', { ...CENTRED, y: 102, width: 124, fontSize: 20 }),
  ],
} as const satisfies ViewDescription;

/*
 * Describes a small icon placed by its middle, with a number whose right-aligned box ends 2 past
 * the picture's edge.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { label, outlined } from '../commonUI/text';

export const BuffIconUI = {
  type: 'Box',
  props: { width: 30, height: 30, anchorX: 0.5, anchorY: 0.5 },
  child: [
    { type: 'Image', props: { var: 'img', width: 30, height: 30 } },
    label('txtNum', { ...outlined('blue', 20), stroke: 4, y: 12, width: 32, align: 'right' }),
  ],
} as const satisfies ViewDescription;

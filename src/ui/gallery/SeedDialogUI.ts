/*
 * Describes a small paper window with a flower, a message and one button. The label starts empty
 * and has a fixed box with word wrap, so its text is centred vertically beside the picture.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { label } from '../commonUI/text';
import { paper } from '../commonUI/windowParts';

export const SeedDialogUI = {
  type: 'View',
  props: { width: 480, height: 300 },
  child: [
    paper,
    { type: 'Image', props: { skin: 'gallery/flower.png', x: 44, y: 60, width: 100, height: 100 } },
    label('txt', {
      x: 166,
      y: 56,
      width: 270,
      height: 110,
      fontSize: 24,
      leading: 10,
      wordWrap: true,
      valign: 'middle',
    }),
    button('btnSure', '知道啦', 'green', { x: 240, y: 228 }),
  ],
} as const satisfies ViewDescription;

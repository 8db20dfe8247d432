/*
 * Describes a popup window with a seed picture, a text and one button. The picture and the label
 * share the middle line y 179 (104 + 75 and 114 + 65), so text of any fitting length stays level
 * with the picture.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { label } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

export const SeedModuleUI = {
  type: 'View',
  props: { width: 640, height: 430 },
  child: [
    ...popupWindow('小种子'),
    ground('inset', { x: 44, y: 70, width: 552, height: 220 }),
    { type: 'Image', props: { skin: 'gallery/seed.png', x: 76, y: 104, width: 150, height: 150 } },
    label('txt', {
      x: 250,
      y: 114,
      width: 320,
      height: 130,
      fontSize: 26,
      leading: 12,
      wordWrap: true,
      valign: 'middle',
    }),
    button('btnAsk', '问一问', 'yellow', { x: 320, y: 350 }),
  ],
} as const satisfies ViewDescription;

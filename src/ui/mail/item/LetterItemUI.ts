/*
 * Lays out one row of the letter list, with a picture, a title, a time and a lock button.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, label } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/**
 * The size must stay that of a row in the window's list. The title is cut off at 516, just before
 * the time, which ends at 744 and leaves room for the lock.
 */
export const LetterItemUI = {
  type: 'Box',
  props: { width: 850, height: 96 },
  child: [
    ground('paper', { width: 850, height: 96 }),
    { type: 'Image', props: { skin: 'mail/letter.png', x: 20, y: 10, width: 76, height: 76 } },
    label('txTitle', { x: 116, y: 32, width: 400, fontSize: 26, bold: true, overflow: 'hidden' }),
    label('txTime', { x: 520, y: 36, width: 224, align: 'right', color: INK.soft }),
    {
      type: 'VelaButton',
      props: {
        var: 'lock',
        name: 'lock',
        skin: 'mail/lock3.png',
        x: 794,
        y: 46,
        width: 60,
        height: 60,
        isScale: true,
      },
    },
  ],
} as const satisfies ViewDescription;

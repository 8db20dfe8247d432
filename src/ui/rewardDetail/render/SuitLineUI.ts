/*
 * Describes a heading row for a suit, with a probability, a name and a button to try it on. The
 * name's label spans the whole 790, so it stays in the middle of the row whatever the probability
 * says; a very long name would run under the button, which starts at 722 - 55 = 667.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { CENTRED, INK, label } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

export const SuitLineUI = {
  type: 'Box',
  props: { width: 790, height: 60 },
  child: [
    ground('rose', { width: 790, height: 60 }),
    label('txtProb', { x: 22, height: 60, valign: 'middle', fontSize: 20, color: INK.soft }),
    label('txtSuitName', { ...CENTRED, width: 790, height: 60, fontSize: 28 }),
    button('btnTry', '试穿', 'pink', { x: 722, y: 30, width: 110, height: 48 }),
  ],
} as const satisfies ViewDescription;

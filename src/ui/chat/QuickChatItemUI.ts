/*
 * Describes a button-like cell for a ready phrase. The label spans the whole cell, which centres
 * the text on the slightly smaller paper.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

export const QuickChatItemUI = {
  type: 'View',
  props: { width: 153, height: 62 },
  child: [
    ground('paper', { x: 2, y: 3, width: 149, height: 56 }),
    label('txPhrase', { ...CENTRED, width: 153, height: 62, fontSize: 20 }),
  ],
} as const satisfies ViewDescription;

/*
 * Lays out one row, 424 by 95: a title, a line of rich text beneath it and a tick box on the
 * right. The tick is a named picture apart from its box, so it can be hidden while the empty box
 * stays.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

const ROW = { width: 424, height: 95 } as const;

export const CondRenderUI = {
  type: 'Box',
  props: ROW,
  child: [
    ground('rose', ROW),
    label('txTitle', { x: 24, y: 16 }),
    { type: 'HTMLDivElement', props: { var: 'htmlTx', x: 24, y: 52, width: 330, fontSize: 20 } },
    { type: 'Image', props: { skin: 'roleChain2/tickBox.png', x: 366, y: 33 } },
    { type: 'Image', props: { var: 'imgYes', skin: 'roleChain2/tick.png', x: 366, y: 26 } },
  ],
} as const satisfies ViewDescription;

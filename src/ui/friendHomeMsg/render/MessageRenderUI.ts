import type { ViewDescription } from '#engine/view/ViewDescription';
import { BRIGHT_ON_PAPER } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/** An action of a visitor. */
export const MessageRenderUI = {
  type: 'View',
  props: { width: 646, height: 63 },
  child: [
    ground('paper', { width: 646, height: 63 }),
    { type: 'Image', props: { skin: 'friendHomeMsg/visit.png', x: 22, y: 10, width: 40, height: 40 } },
    {
      type: 'HTMLDivElement',
      props: {
        ...BRIGHT_ON_PAPER,
        var: 'txtMsg',
        x: 78,
        y: 18,
        width: 550,
        height: 30,
        fontSize: 20,
        wordWrap: false,
      },
    },
  ],
} as const satisfies ViewDescription;

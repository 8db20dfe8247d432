import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined } from '../commonUI/text';

/** One thing that the player has got, with its picture. */
export const GainedWordsUI = {
  type: 'Box',
  props: { height: 72 },
  child: [
    {
      type: 'Image',
      props: { skin: 'commonBtn/btn_l_y.png', sizeGrid: '0,30,0,30', left: 0, right: 0, height: 72 },
    },
    { type: 'Image', props: { var: 'ico', x: 20, y: 6, width: 56, height: 56 } },
    label('txt', { ...outlined('yellow', 28), ...CENTRED, x: 90, height: 66 }),
  ],
} as const satisfies ViewDescription;

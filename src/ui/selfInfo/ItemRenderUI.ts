/*
 * Draws one item slot: a shared item cell scaled to 0.7, with the selection frame and the red dot
 * listed after it so that they lie on top.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemCell } from '../commonUI/items';

export const ItemRenderUI = {
  type: 'Box',
  props: { width: 106, height: 104 },
  child: [
    itemCell('mcReward', { y: 2 }, 0.7),
    { type: 'Image', props: { var: 'mcSelect', skin: 'selfInfo/chosen.png', x: 1, width: 104, height: 104 } },
    { type: 'Image', props: { var: 'imgRed', skin: 'commonRes/red.png', x: 80 } },
  ],
} as const satisfies ViewDescription;

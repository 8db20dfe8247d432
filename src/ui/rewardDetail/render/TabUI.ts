/*
 * Describes one tab as two pictures; the word gets its skin at run time, and the background starts
 * with the normal look.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

export const TabUI = {
  type: 'Box',
  props: { width: 170, height: 72 },
  child: [
    { type: 'Image', props: { var: 'imgBg', skin: 'rewardDetail/tabBgNormal.png', width: 170, height: 72 } },
    { type: 'Image', props: { var: 'imgWord', x: 14, y: 16, width: 120, height: 40 } },
  ],
} as const satisfies ViewDescription;

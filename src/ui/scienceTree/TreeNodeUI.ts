import type { ViewDescription } from '#engine/view/ViewDescription';
import { COUNT_DIGITS } from './RewardNodeUI';

/** A node of the science tree: a flower with the node's icon at its heart. */
export const TreeNodeUI = {
  type: 'Box',
  props: { width: 123, height: 121 },
  child: [
    {
      type: 'Image',
      props: { var: 'imgSelect', skin: 'scienceTree/select.png', x: -19, y: -20, width: 161, height: 161 },
    },
    { type: 'Image', props: { var: 'imgFlower', skin: 'scienceTree/flower.png', width: 123, height: 121 } },
    { type: 'Image', props: { var: 'imgIco', x: 26, y: 25, width: 71, height: 71 } },
    { type: 'Image', props: { var: 'imgRed', skin: 'commonRes/red.png', x: 90, y: 4 } },
    {
      type: 'Image',
      props: { var: 'boxLv', skin: 'scienceTree/level.png', x: 13, y: 96, width: 97, height: 34 },
      child: [
        { type: 'FontClip', props: { ...COUNT_DIGITS, var: 'fntLv', y: 1, width: 97, align: 'center' } },
      ],
    },
  ],
} as const satisfies ViewDescription;

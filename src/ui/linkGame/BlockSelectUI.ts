import type { ViewDescription } from '#engine/view/ViewDescription';
import { CELL, flowerIcon } from './BlockUI';

/** A flower that may join the chain. */
export const BlockSelectUI = {
  type: 'Box',
  props: { width: CELL, height: CELL },
  child: [
    {
      type: 'Image',
      props: { var: 'imgFrame', skin: 'linkGame/select.png', left: 0, right: 0, top: 0, bottom: 0 },
    },
    flowerIcon,
  ],
} as const satisfies ViewDescription;

import type { ViewDescription } from '#engine/view/ViewDescription';

/** One block of the flower-linking game. */
export const BlockUI = {
  type: 'View',
  props: { width: 145, height: 145 },
  child: [
    {
      type: 'Image',
      props: { var: 'imgIcon', skin: 'linkGame/1.png', centerX: 0, centerY: 0, anchorX: 0.5, anchorY: 0.5 },
    },
  ],
} as const satisfies ViewDescription;

/*
 * Stacks a round of pictures for one role's head: a larger one behind, a plate, the icon, and a
 * red mark in the upper right corner.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * Half of 122 by 120, so pictures of different sizes share one centre. The 160 one reaches 19 past
 * the box at the sides and 20 above and below.
 */
const MIDDLE = { x: 61, y: 60, anchorX: 0.5, anchorY: 0.5 } as const;

export const RoleHeadUI = {
  type: 'Box',
  props: { width: 122, height: 120 },
  child: [
    {
      type: 'Image',
      props: { ...MIDDLE, var: 'bg', skin: 'roleChain2/chosen.png', width: 160, height: 160 },
    },
    { type: 'Image', props: { ...MIDDLE, skin: 'roleChain2/head.png', width: 116, height: 116 } },
    { type: 'Image', props: { ...MIDDLE, var: 'ico', width: 118, height: 118 } },
    {
      type: 'Image',
      props: { var: 'imgRed', skin: 'roleChain2/red.png', x: 90, y: 6, width: 26, height: 26 },
    },
  ],
} as const satisfies ViewDescription;

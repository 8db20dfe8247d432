/*
 * Describes a clothing card with a picture, quality stars, a name and marks for worn, new and
 * chosen.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { card, chosenFrame, halo, nameLine, PRESS, pressed, qualityRow } from '../clothTab/rackParts';

/**
 * The content sits in an inner box, the one node with a compId and so the one PRESS can animate.
 * The outer box keeps the cell's size; pressed() must get the same 190 and 192.
 */
export const ClothRenderUI = {
  type: 'Box',
  props: { width: 190, height: 192 },
  child: [
    {
      type: 'Box',
      props: pressed(190, 192),
      compId: 1,
      child: [
        card,
        halo(9, 124),
        { type: 'Image', props: { var: 'img', centerX: 0, y: 12, width: 116, height: 116 } },
        qualityRow('starList', 'clothChange/star.png', { centerX: 0, y: 128 }),
        nameLine({ y: 152 }),
        chosenFrame,
        {
          type: 'Image',
          props: { var: 'imgWorn', skin: 'clothChange/worn.png', x: 10, y: 10, width: 36, height: 36 },
        },
        {
          type: 'Image',
          props: { var: 'imgNew', skin: 'clothChange/new.png', x: 134, y: 9, width: 48, height: 40 },
        },
      ],
    },
  ],
  animations: [PRESS],
} as const satisfies ViewDescription;

/*
 * Draws one large painting with a halo behind it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * Both pictures are centred on 175 and are wider than the box, so they reach over its edges unless
 * a parent clips them.
 */
export const PaintItemUI = {
  type: 'Box',
  props: { width: 350, height: 545 },
  child: [
    { type: 'Image', props: { skin: 'pray/halo.png', x: -75, y: 90, width: 500, height: 570 } },
    {
      type: 'Image',
      props: { var: 'img', x: 175, y: 350, width: 400, height: 600, anchorX: 0.5, anchorY: 0.5 },
    },
  ],
} as const satisfies ViewDescription;

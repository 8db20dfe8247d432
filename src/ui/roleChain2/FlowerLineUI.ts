/*
 * Draws two dots side by side in a small box that is anchored at its middle, so the place given to
 * it is the point halfway between the dots.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * The anchors make x and y the middle of a dot: at 7 and 25 the dots cover 0 to 14 and 18 to 32,
 * the whole width of the box.
 */
const DOT = { skin: 'affair/dot.png', y: 6.5, width: 14, height: 13, anchorX: 0.5, anchorY: 0.5 } as const;

/** Joins two stages of a date. */
export const FlowerLineUI = {
  type: 'Box',
  props: { width: 32, height: 13, anchorX: 0.5, anchorY: 0.5 },
  child: [
    { type: 'Image', props: { ...DOT, x: 7 } },
    { type: 'Image', props: { ...DOT, x: 25 } },
  ],
} as const satisfies ViewDescription;

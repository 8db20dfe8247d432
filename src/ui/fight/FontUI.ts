/*
 * Holds a number made of picture digits and a plain picture, both hidden at first. The animation
 * moves both along the same path, so it serves whichever one is made visible.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * Anchored at the middle of the foot, so a longer number grows evenly to both sides.
 */
const FROM_ITS_FOOT = { anchorX: 0.5, anchorY: 1, visible: false } as const;
/** The height that the number rises. */
export const FLIGHT = 105;
/**
 * At 24 frames a second, 30 frames last 1.25 seconds. The alpha ends at 0.2, so the flight alone
 * does not hide the number.
 */
const RISE = {
  y: [
    { index: 0, value: 0, tween: true },
    { index: 30, value: -FLIGHT },
  ],
  alpha: [
    { index: 0, value: 1, tween: true, tweenMethod: 'quadIn' },
    { index: 30, value: 0.2 },
  ],
} as const;

/** A number that floats up from a fighter. */
export const FontUI = {
  type: 'View',
  child: [
    {
      type: 'FontClip',
      compId: 1,
      props: { ...FROM_ITS_FOOT, var: 'font', skin: 'fight/dmg.png', sheet: '0123456789+-', spaceX: -3 },
    },
    { type: 'Image', compId: 2, props: { ...FROM_ITS_FOOT, var: 'img', skin: 'fight/16.png' } },
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 24,
      nodes: [
        { target: 1, keyframes: RISE },
        { target: 2, keyframes: RISE },
      ],
    },
  ],
} as const satisfies ViewDescription;

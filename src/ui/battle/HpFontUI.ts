/*
 * Describes a number or a miss picture, both centred on the same point, and the animation that
 * pops it up, lifts it and fades it. The animation moves the inner box with compId 1, so the outer
 * box can be placed at a fighter without the keyframes overwriting its position.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE } from '../commonUI/nodes';

/**
 * Used for both axes to keep the proportions. The scale goes from 0.5 to 1.25 in 7 frames, about
 * 0.23 seconds at 30 frames per second.
 */
const POP = [
  { index: 0, value: 0.5, tween: true, tweenMethod: 'backOut' },
  { index: 7, value: 1.25 },
] as const;

/** A change of hit points that floats up from a fighter. */
export const HpFontUI = {
  type: 'Box',
  child: [
    {
      type: 'Box',
      compId: 1,
      child: [
        {
          type: 'FontClip',
          props: { ...MIDDLE, var: 'txt', skin: 'battle/dmg.png', sheet: '0123456789+-', spaceX: -3 },
        },
        { type: 'Image', props: { ...MIDDLE, var: 'imgMiss', skin: 'battle/miss.png' } },
      ],
    },
  ],
  animations: [
    {
      name: 'dmg',
      frameRate: 30,
      nodes: [
        {
          target: 1,
          keyframes: {
            scaleX: POP,
            scaleY: POP,
            y: [
              { index: 0, value: 0, tween: true, tweenMethod: 'quadOut' },
              { index: 32, value: -140 },
            ],
            alpha: [
              { index: 0, value: 1 },
              { index: 22, value: 1, tween: true },
              { index: 32, value: 0 },
            ],
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;

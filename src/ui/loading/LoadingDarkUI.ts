/*
 * Fades a black rectangle from transparent to opaque in 20 frames, a third of a second, and holds
 * it until frame 25. The animation finds the rectangle by its compId of 1.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

export const LoadingDarkUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    {
      type: 'Rect',
      props: { y: -500, width: 2000, height: 1750, centerX: 0, fillColor: '#000000', alpha: 0 },
      compId: 1,
    },
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 60,
      nodes: [
        {
          target: 1,
          keyframes: {
            alpha: [
              { index: 0, value: 0, tween: true },
              { index: 20, value: 1 },
              { index: 25, value: 1 },
            ],
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;

/*
 * Draws a small icon with a green number over its lower right part; the dark stroke keeps the
 * number legible against the picture.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

export const BuffIconUI = {
  type: 'Box',
  props: { width: 32, height: 32 },
  child: [
    { type: 'Image', props: { var: 'ico', width: 32, height: 32 } },
    {
      type: 'Label',
      props: {
        var: 'txtLayer',
        x: 18,
        y: 12,
        fontSize: 20,
        bold: true,
        color: '#1bfb08',
        stroke: 4,
        strokeColor: '#24451a',
      },
    },
  ],
} as const satisfies ViewDescription;

/*
 * Describes one goods box: a clip of three frames side by side, with the icon centred on it, (76 -
 * 54) / 2 = 11 from each edge.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

export const GoodsBoxUI = {
  type: 'View',
  props: { width: 76, height: 76 },
  child: [
    {
      type: 'Clip',
      props: { var: 'clipBox', skin: 'delivery/clip_box.png', clipX: 3, width: 76, height: 76 },
    },
    { type: 'Image', props: { var: 'ico', x: 11, y: 11, width: 54, height: 54 } },
  ],
} as const satisfies ViewDescription;

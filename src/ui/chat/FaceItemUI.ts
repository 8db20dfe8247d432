/*
 * Describes a cell for one chat face, with a lock of half the cell's size in its middle.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

export const FaceItemUI = {
  type: 'View',
  props: { width: 80, height: 80 },
  child: [
    { type: 'Image', props: { var: 'imgFace', x: 2, y: 2, width: 76, height: 76 } },
    {
      type: 'Image',
      props: { var: 'imgLock', skin: 'commonUI/mcLock.png', x: 20, y: 20, width: 40, height: 40 },
    },
  ],
} as const satisfies ViewDescription;

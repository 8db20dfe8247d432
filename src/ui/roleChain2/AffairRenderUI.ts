/*
 * Describes a chapter as a framed picture with a name, a fold arrow and a lock. It serves as a
 * list row and also as the fixed header of the two chapter views in AffairPanelUI.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE } from '../commonUI/nodes';
import { CENTRED, label, outlined } from '../commonUI/text';

/**
 * The lock stands outside the inner box, so an effect put on that box, such as fading, leaves the
 * lock as it is. The background is inset by 4 on each side, under the frame.
 */
export const AffairRenderUI = {
  type: 'Box',
  props: { width: 424, height: 132 },
  child: [
    {
      type: 'Box',
      props: { var: 'box' },
      child: [
        { type: 'Image', props: { var: 'imgBG', x: 4, y: 4, width: 416, height: 124 } },
        { type: 'Image', props: { skin: 'affair/frame.png' } },
        label('txtName', { ...outlined('pink', 32), ...CENTRED, x: 140, y: 26, width: 270, height: 60 }),
        {
          type: 'Image',
          props: { ...MIDDLE, var: 'imgDir', skin: 'affair/fold.png', x: 392, y: 102, width: 36, height: 36 },
        },
      ],
    },
    {
      type: 'Image',
      props: { var: 'imgLock', skin: 'affair/lock.png', x: 104, y: 70, width: 56, height: 56 },
    },
  ],
} as const satisfies ViewDescription;

/*
 * Describes a 163 by 70 tab that holds a picture for its selected state and one for its unselected
 * state. The icon and caption images have no skin here, so the user of the view has to set them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

export const ClothTabButtonChildUI = {
  type: 'Box',
  props: { width: 163, height: 70 },
  child: [
    { type: 'Image', props: { var: 'imgSplit', skin: 'clothTab/yeqian_fengexian.png', x: 16, y: 67 } },
    { type: 'Image', props: { var: 'imgSelect', skin: 'clothTab/icontab_pitch.png', x: 7, y: 6 } },
    { type: 'Image', props: { var: 'imgNoSelect', skin: 'clothTab/icontab_unselected.png', x: 30, y: 23 } },
    { type: 'Image', props: { var: 'imgIcon', x: 18, y: 11, width: 48, height: 48 } },
    { type: 'Image', props: { var: 'imgTxt', x: 66, y: 17 } },
  ],
} as const satisfies ViewDescription;

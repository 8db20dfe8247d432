/*
 * Describes a 173 by 73 tab with a background, an icon, a caption image and an arrow at the right.
 * Icon and caption stay blank until a skin is set.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

export const ClothTabButtonUI = {
  type: 'Box',
  props: { width: 173, height: 73 },
  child: [
    { type: 'Image', props: { var: 'imgBg', skin: 'clothTab/mainTab.png', y: 2, width: 173, height: 69 } },
    { type: 'Image', props: { var: 'imgIcon', x: 12, y: 9, width: 52, height: 52 } },
    { type: 'Image', props: { var: 'imgTxt', x: 62, y: 16 } },
    { type: 'Image', props: { var: 'imgArrow', skin: 'clothTab/xiala_commontab.png', x: 141, y: 23 } },
  ],
} as const satisfies ViewDescription;

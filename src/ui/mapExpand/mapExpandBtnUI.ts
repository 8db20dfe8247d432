/*
 * Describes a small marker of two pictures.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * The pivot lies on the bottom edge, so the view stands on the point where it is placed.
 */
export const mapExpandBtnUI = {
  type: 'View',
  props: { width: 120, height: 55, pivotX: 27, pivotY: 55 },
  child: [
    { type: 'Image', props: { var: 'imgExpand', skin: 'expandUI/lock0-2.png', x: 34, y: 7 } },
    { type: 'Image', props: { var: 'imgFlg', skin: 'expandUI/open.png', x: -5, y: -8 } },
  ],
} as const satisfies ViewDescription;

import type { ViewDescription } from '#engine/view/ViewDescription';
import { BY_ITS_MIDDLE } from '../miniGame/parts';

/** The side of the cell that flowers are drawn for. */
export const CELL = 145;

export const flowerIcon = {
  type: 'Image',
  props: { ...BY_ITS_MIDDLE, var: 'imgIcon', skin: 'linkGame/1.png', centerX: 0, centerY: 0 },
} as const;

/** One block of the flower-linking game. */
export const BlockUI = {
  type: 'Box',
  props: { width: CELL, height: CELL },
  child: [flowerIcon],
} as const satisfies ViewDescription;

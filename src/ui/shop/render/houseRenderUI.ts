/*
 * Adds a picture to the sky card, scaled to 0.56 so that its own proportions remain.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { card, makerParts, SHOWCASE } from './card';

export const houseRenderUI = card('sky', [
  { type: 'Image', props: { ...SHOWCASE, var: 'mcHouseImg', scaleX: 0.56, scaleY: 0.56 } },
  ...makerParts,
]) satisfies ViewDescription;

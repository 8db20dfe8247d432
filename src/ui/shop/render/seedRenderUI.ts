/*
 * Adds a picture of a fixed 136 by 136 pixels to the mint card.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { card, makerParts, SHOWCASE } from './card';

export const seedRenderUI = card('mint', [
  { type: 'Image', props: { ...SHOWCASE, var: 'mcSeedImage', width: 136, height: 136 } },
  ...makerParts,
]) satisfies ViewDescription;

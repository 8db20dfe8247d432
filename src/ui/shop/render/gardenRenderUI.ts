/*
 * Adds a square picture and an amount to the rose card; the amount sits where `makerParts` puts
 * `typeText`.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { label } from '../../commonUI/text';
import { card, NOTE, SHOWCASE } from './card';

export const gardenRenderUI = card('rose', [
  { type: 'Image', props: { ...SHOWCASE, var: 'mcDecImg', width: 170, height: 170 } },
  label('numText', NOTE),
]) satisfies ViewDescription;

/*
 * Describes the delivery screen: `boxPots`, an empty container without a place or size, under the
 * screen's head.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { screenHead } from '../commonUI/windowParts';

export const DeliveryModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [{ type: 'Box', props: { var: 'boxPots' } }, ...screenHead('精灵驿站', 'btnClose')],
} as const satisfies ViewDescription;

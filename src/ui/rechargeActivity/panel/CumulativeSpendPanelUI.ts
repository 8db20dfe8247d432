/*
 * Builds the spending panel wholly from the shared heading and step list, with its own banner and
 * phrase.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { heading, PANEL, steps } from './parts';

export const CumulativeSpendPanelUI = {
  type: 'Box',
  props: PANEL,
  child: [...heading('spend', '累计消费'), ...steps],
} as const satisfies ViewDescription;

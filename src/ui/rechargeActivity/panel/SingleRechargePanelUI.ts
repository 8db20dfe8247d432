/*
 * Builds the single recharge panel wholly from the shared heading and step list, with its own
 * banner and phrase.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { heading, PANEL, steps } from './parts';

export const SingleRechargePanelUI = {
  type: 'Box',
  props: PANEL,
  child: [...heading('single', '单笔充值'), ...steps],
} as const satisfies ViewDescription;

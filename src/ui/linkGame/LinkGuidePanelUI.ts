/*
 * Describes a view filled by howTo, whose 300 is half the view's width.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { howTo } from '../miniGame/parts';

export const LinkGuidePanelUI = {
  type: 'View',
  props: { width: 600, height: 750 },
  child: howTo(300, 355),
} as const satisfies ViewDescription;

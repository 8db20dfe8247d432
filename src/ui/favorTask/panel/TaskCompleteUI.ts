/*
 * Puts the shared thanks for an errand into a view, in rose.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { THANKS_WINDOW, thanksForErrand } from '../../commonUI/errandParts';

export const TaskCompleteUI = {
  type: 'View',
  props: THANKS_WINDOW,
  child: thanksForErrand('rose'),
} as const satisfies ViewDescription;

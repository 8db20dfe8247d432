/*
 * Shows the shared thanks window for errands in its sky colour.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { THANKS_WINDOW, thanksForErrand } from '../../commonUI/errandParts';

export const RandomEventCompleteUI = {
  type: 'View',
  props: THANKS_WINDOW,
  child: thanksForErrand('sky'),
} as const satisfies ViewDescription;

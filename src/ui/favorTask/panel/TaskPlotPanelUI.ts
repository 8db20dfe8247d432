/*
 * Puts the shared story errand into a view, titled and in rose.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { STORY_WINDOW, storyErrand } from '../../commonUI/errandParts';

export const TaskPlotPanelUI = {
  type: 'View',
  props: STORY_WINDOW,
  child: storyErrand('好感任务', 'rose'),
} as const satisfies ViewDescription;

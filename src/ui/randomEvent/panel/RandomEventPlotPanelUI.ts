/*
 * Shows the shared story errand with the remaining time, and a line saying that the choices in the
 * story decide the reward.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { STORY_WINDOW, storyErrand, timeLeft } from '../../commonUI/errandParts';
import { INK, label } from '../../commonUI/text';

export const RandomEventPlotPanelUI = {
  type: 'View',
  props: STORY_WINDOW,
  child: [
    ...storyErrand('花园奇遇', 'sky'),
    ...timeLeft(STORY_WINDOW),
    label('txtSurprise', { text: '由你在故事里的选择决定', color: INK.soft, x: 410, y: 482 }),
  ],
} as const satisfies ViewDescription;

/*
 * Visits the achievement module's tabs, the last time dragging a scroll bar.
 */
import { scenes } from '../Scene';

export default scenes(
  { open: 'achievement.AchievementModule' },
  {
    chronicle: {},
    achievements: { taps: ['.tab2', '.imgAe2'] },
    collection: {
      taps: ['.tab3'],
      async play(player) {
        await player.press('.imgScrollBar');
        // Four steps send moves along the way, not one jump.
        await player.page.mouse.move(600, 740, { steps: 4 });
        await player.page.mouse.up();
      },
    },
  },
);

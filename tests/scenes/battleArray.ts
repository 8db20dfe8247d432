/*
 * Shows the lineup with a team and as a newcomer.
 */
import { withTeam } from '../inLineup';
import { scenes } from '../Scene';

export default scenes(
  { open: 'battleArray.BattleArrayModule', given: withTeam },
  {
    partners: {},
    shut: { taps: ['.infoPanel.btnShow'] },
    prayerTip: {
      taps: ['.praySkill3'],
      once: true,
      async play(player) {
        // The slot must already hold a prayer's icon, or the press could come before the list has
        // changed.
        await player.waitForText('.infoPanel.list[3].ico', /pray/);
        await player.press('.infoPanel.list[3]');
        await player.waitFor('.infoPanel.boxTip');
      },
    },
    newcomer: { as: 'newcomer', given: undefined },
  },
);

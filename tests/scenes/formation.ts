/*
 * Shows the formation window and its layout dialog with a prepared team, while the newcomer scenes
 * clear that setup.
 */
import { withTeam } from '../inLineup';
import { scenes } from '../Scene';

export default scenes(
  { open: 'formation.FormationModule', given: withTeam },
  {
    team: {},
    prayers: { taps: ['.item1'] },
    layout: { open: 'formation.LayoutDialog' },
    newcomer: { as: 'newcomer', given: undefined },
    noPrayer: { as: 'newcomer', given: undefined, taps: ['.item0'] },
  },
);

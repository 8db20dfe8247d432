/*
 * Opens the fight dialog on stage records 10103 and 10310 with a team in place, and follows one
 * sweep through to its results.
 */
import { stageRecord, uncoverSweep, withTeam } from '../inLineup';
import { scenes } from '../Scene';

export default scenes(
  { open: 'fightInfo.FightInfoModule', given: withTeam },
  {
    stage: { datum: stageRecord(10103) },
    boss: { datum: stageRecord(10310), play: uncoverSweep },
    swept: {
      datum: stageRecord(10103),
      once: true,
      async play(player) {
        await uncoverSweep(player);
        await player.tap('.btnTen');
        // Index 9 is the tenth entry, so shorter lists keep the scene waiting.
        await player.waitFor('dialog.list[9]');
      },
    },
  },
);

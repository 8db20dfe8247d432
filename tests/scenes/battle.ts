/*
 * Plays battles with a full team and stops at the opening, in the middle or at the result. The
 * datum picks the stage, and the helpers wait for turns and make the moves.
 */
import { update } from '#proto/fields';
import { STAMINA } from '#rules/item';
import { battles } from '#server/battle';
import type { Player as Saved, World } from '#server/core/World';
import { lineup } from '#server/formation';
import { give } from '#server/item';
import { BATTLE, pick, playToTheEnd, waitForTurn } from '../inActionBattle';
import { FULL_LINEUP } from '../inBattle';
import { scenes } from '../Scene';

const SHORT = { stageId: 10103 };
const EVEN = { stageId: 10503 };
const HOPELESS = { stageId: 10910 };

function fullTeam(world: World, player: Saved): void {
  give(world, player, [{ id: STAMINA, cnt: 2000 }]);
  update(lineup(player), FULL_LINEUP);
  // The seed is set before the battle opens, so its random draws start from the same number in
  // each run.
  battles(player).seed = 7;
}

export default scenes(
  { given: fullTeam, open: BATTLE },
  {
    opening: { play: waitForTurn },
    menu: { taps: ['.setComp.btnMenu', '.menu.btnMusic'] },
    midFight: {
      datum: EVEN,
      async play(player) {
        // Plays three turns and asks for a great pick in the third. The wait after the loop ends
        // the scene as the fourth begins.
        for (const wantsGreat of [false, false, true]) {
          await waitForTurn(player);
          await pick(player, wantsGreat);
        }
        await waitForTurn(player);
      },
    },
    won: { datum: SHORT, play: playToTheEnd },
    statistics: {
      datum: HOPELESS,
      async play(player) {
        await playToTheEnd(player);
        await player.tap('.result.btnRecord');
      },
    },
    lost: { datum: HOPELESS, play: playToTheEnd },
  },
);

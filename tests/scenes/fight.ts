/*
 * Plays the other kind of battle, with prayers, pausing and results. Scenes that need an outcome
 * go through a shared helper that jumps to the end, so the stage chosen decides between winning
 * and losing.
 */
import { update } from '#proto/fields';
import type { Player as Saved, World } from '#server/core/World';
import { lineup } from '#server/formation';
import { enterBattle, FULL_LINEUP } from '../inBattle';
import type { Player } from '../Player';
import { scenes } from '../Scene';

const EASY = 10402;
const EVEN = 10602;
const HOPELESS = 10909;
const VAULT = 5;

function fullTeam(_world: World, player: Saved): void {
  update(lineup(player), FULL_LINEUP);
}

async function skip(player: Player, stageId: number): Promise<void> {
  await enterBattle(player, stageId);
  await player.tap('battle.btnPause');
  // The button below is tapped only after the mask has gone.
  await player.waitUntilGone('battle.spMask');
  await player.tap('dialog.btnBack');
  await player.tap('battle.btnJump');
  await player.tap('dialog.btnSure');
  // The record button belongs to the result, so its arrival means that the battle is over. The
  // record scene relies on this for its tap.
  await player.waitFor('dialog.btnRecord');
}

export default scenes(
  { given: fullTeam, once: true },
  {
    prayer: {
      async play(player) {
        await enterBattle(player, EVEN);
        await player.press('battle.rightBox.pray2');
        await player.waitFor('battle.rightBox.pray2.boxTip');
      },
    },
    vaultPaused: {
      async play(player) {
        // The third argument makes this a vault battle, and the stage is then 1.
        await enterBattle(player, 1, VAULT);
        await player.tap('battle.btnPause');
      },
    },
    won: { play: (player) => skip(player, EASY) },
    lost: { play: (player) => skip(player, HOPELESS) },
    record: {
      async play(player) {
        await skip(player, EASY);
        await player.tap('dialog.btnRecord');
      },
    },
  },
);

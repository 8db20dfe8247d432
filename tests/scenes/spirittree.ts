import { DEW } from '#rules/spirittree';
import type { Player as Saved, World } from '#server/core/World';
import { give } from '#server/item';
import { arrangePrizes } from '../inDraws';
import { type Steps, scenes } from '../Scene';

const [FAIRY, KING, BEANS, ROLE] = [5, 17, 58, 80];
const TWELVE = [51, 53, 55, 57, 59, 60, 63, 64, 66, 70, 73, 74];

/** Also gives the player dew, so that a scene can be played several times. */
function arrangeCrystals(world: World, saved: Saved, prizes: number[]): void {
  give(world, saved, [{ id: DEW, cnt: prizes.length }]);
  arrangePrizes(world, saved, prizes);
}

/**
 * Grows one crystal with that prize and picks it. It must be the last scene on its page: a prize whose dialog closes
 * too early is shown again.
 */
function picking(prize: number, awaited = 'dialog.boxMain'): Steps {
  return {
    once: true,
    async play(player, world, saved) {
      arrangeCrystals(world, saved, [prize]);
      await player.tap('.btnOne');
      await player.tap('.ball0');
      await player.waitFor(awaited);
      if (awaited === 'dialog.boxMain') await player.waitUntilGone('dialog.boxKing');
      await player.settle(8);
    },
  };
}

export default scenes(
  { open: 'spirittree.SpirittreeModule' },
  {
    empty: {},
    upgrade: { taps: ['.btnUpgrade'] },
    topLevel: { taps: ['.btnUpgrade', 'dialog.btnTips'] },
    info: { taps: ['.btnInfo'] },
    preview: { taps: ['.btnReward'] },
    entrance: picking(FAIRY, 'dialog.boxKing'),
    king: picking(KING),
    thing: picking(BEANS),
    role: picking(ROLE),
    grid: {
      once: true,
      async play(player, world, saved) {
        arrangeCrystals(world, saved, TWELVE);
        await player.tap('.btnTen');
        await player.tap('.btnOnekey');
        await player.waitFor('dialog.imgClose');
        await player.settle(8);
      },
    },
    watered: {
      taps: ['.btnTen'],
      play: (player) => player.waitFor('.ball9').then(() => player.settle(8)),
      once: true,
    },
  },
);

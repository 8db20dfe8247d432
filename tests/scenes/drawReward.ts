/*
 * Reveals a won item, which the datum names. The scenes stop at the start of the animation, after
 * it, or after one more tap.
 */
import type { Player, World } from '#server/core/World';
import { give } from '#server/item';
import { scenes } from '../Scene';

const REVEAL = 'drawReward.DrawRewardModule';

/**
 * The default datum, 110508, is among these pieces, so its reveal shows something already owned.
 */
function hasThreePieces(world: World, player: Player): void {
  give(
    world,
    player,
    [110504, 110508, 110512].map((id) => ({ id, cnt: 1 })),
  );
}

export default scenes(
  { open: REVEAL, as: 'newcomer', given: hasThreePieces, datum: 110508 },
  {
    intro: {},
    piece: { play: (player) => player.waitUntilGone('.boxAni') },
    loosePiece: { datum: 140001, play: (player) => player.waitUntilGone('.boxAni') },
    completeSuit: {
      datum: 115008,
      async play(player) {
        await player.waitUntilGone('.boxAni');
        await player.tap(REVEAL);
      },
    },
  },
);

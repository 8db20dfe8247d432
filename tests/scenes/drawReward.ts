import type { Player, World } from '#server/core/World';
import { give } from '#server/item';
import { scenes } from '../Scene';

const REVEAL = 'drawReward.DrawRewardModule';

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
    piece: { taps: [REVEAL] },
    loosePiece: { datum: 140001, taps: [REVEAL] },
    completeSuit: { datum: 115008, taps: [REVEAL, REVEAL] },
  },
);

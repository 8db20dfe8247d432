import { scenes } from '../Scene';

const REVEAL = 'drawReward.DrawRewardModule';

export default scenes(
  { open: REVEAL, as: 'newcomer', datum: 110508 },
  {
    intro: {},
    piece: { taps: [REVEAL] },
    loosePiece: { datum: 140001, taps: [REVEAL] },
    completeSuit: { datum: 115008, taps: [REVEAL, REVEAL] },
  },
);

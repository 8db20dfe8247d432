import type { Pair, Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    miniGameBase: {
      miniGameId: number;
      /** The module of the game. */
      gameUrl: string;
      showNpc: number;
      passType: number;
      /** The least score that wins, and the least scores of the three tiers. */
      miniGameFaile: number;
      rewardRequire: Triple;
      miniGameTime: number;
      poorReward: Pair[];
      normalReward: Pair[];
      goodReward: Pair[];
      poorRewardMale: Pair[];
      normalRewardMale: Pair[];
      goodRewardMale: Pair[];
    };
  }
}

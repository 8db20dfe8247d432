import type { Pair, Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    miniGameBase: {
      miniGameId: number;
      /** Name of the game's screen: namespace, dot and class. */
      gameUrl: string;
      /** Id of the role on the result screen. */
      showNpc: number;
      /** Lowest score that wins the game. */
      miniGameFaile: number;
      /**
       * Lowest scores for the rewards: {poor, normal, good}. The first number has no effect, because each win earns at
       * least the poor reward.
       */
      rewardRequire: Triple;
      poorReward: Pair[];
      normalReward: Pair[];
      goodReward: Pair[];
      poorRewardMale: Pair[];
      normalRewardMale: Pair[];
      goodRewardMale: Pair[];
      // Not used:
      passType: number;
      miniGameTime: number;
    };
  }
}

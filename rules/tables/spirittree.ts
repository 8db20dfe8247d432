import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Prizes of the spirit tree and of the draw event. */
    godTree: {
      id: number;
      name: string;
      /** Draw that can give the prize: one of `POOL`. */
      module: number;
      /** Kind of prize: one of `PRIZE`. */
      type: number;
      /** Prize for female players. */
      item: Pair;
      itemMale: Pair;
      /** Weight in the random choice of prizes. */
      probability: number;
      /**
       * Rule for a prize that the player already owns: 0 the player cannot get it, 1 the player gets it again, 2 the
       * player gets `repeatReward` instead
       */
      canRepeat: number;
      repeatReward: Pair;
      Stat: string;
      // Not used:
      pool: number;
      limit: number;
    };
  }
  interface GlobalRow {
    /** Growing time of a crystal: {seconds, percentage by which every five levels of the tree shorten it}. */
    treeEnergy: Pair;
    // Not used:
    treeBottom: Pair[];
    singleDraw: number;
    continuityDraw: number;
  }
}

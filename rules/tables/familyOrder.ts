import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    familyOrder: {
      orderId: number;
      ordertitle: string;
      npcDialogue: string[];
      /** The goods, and the least and the most that is asked of each. */
      foundationContent: number[];
      itemVolume: Pair;
      /** The level of the tree from which it is dealt, and how often beside the others. */
      needBuildingLevel: number;
      orderWeight: number;
      itemReward: Pair[];
    };
  }
}

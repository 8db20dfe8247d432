import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    familyOrder: {
      orderId: number;
      ordertitle: string;
      npcDialogue: string[];
      /** Ids of the goods for which the order asks. */
      foundationContent: number[];
      /** {lowest, highest} amount of each item in `foundationContent`. */
      itemVolume: Pair;
      /** Lowest level of the family's tree for the order. */
      needBuildingLevel: number;
      /** Weight in the random choice of orders. */
      orderWeight: number;
      itemReward: Pair[];
    };
  }
}

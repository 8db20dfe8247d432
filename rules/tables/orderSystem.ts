import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    orderBase: {
      orderId: number;
      /** Its stars, 1 to 3. */
      orderQuality: number;
      publishNPC: number;
      npcDialogue: string[];
      dialogueProb: number[];
      /** Experience. */
      foundationReward: number;
      /** Favour that the player gains with the role who gives the order. */
      FriendLiness: number;
      itemReward: Pair[];
      /** The least and the most that is asked of one kind of goods, and how many kinds. */
      itemVolume: Pair;
      kindNumLimit: number;
      /** The player's level from which it is dealt, and how often beside the others. */
      orderLevel: number;
      orderWeight: number;
    };
  }
  interface GlobalRow {
    orderCoeff: number;
    singleOrderRefresh: number;
    allOrderRefreshCost: number;
    orderNumLimit: number;
    orderBuyNumLimit: number;
    freeRefreshOrderNum: number;
    initBuyOrderCost: number;
    BuyOrderDiff: number;
    maxBuyOrderCost: number;
  }
}

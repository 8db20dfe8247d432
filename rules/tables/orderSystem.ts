import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Orders on the order board. */
    orderBase: {
      orderId: number;
      /** Number of stars, from 1 to 3. */
      orderQuality: number;
      /** Id of the role who gives the order. */
      publishNPC: number;
      npcDialogue: string[];
      /** Weight of each line of `npcDialogue` in the random choice. */
      dialogueProb: number[];
      /** Experience for the player. */
      foundationReward: number;
      /** Favour that the player gains with the role who gives the order. */
      FriendLiness: number;
      itemReward: Pair[];
      /** {lowest, highest} amount of each kind of goods. */
      itemVolume: Pair;
      /** Maximum number of different goods in the order. */
      kindNumLimit: number;
      /** Lowest player level for the order. */
      orderLevel: number;
      /** Weight in the random choice of orders. */
      orderWeight: number;
    };
  }
  interface GlobalRow {
    /** Seconds that the player must wait for a new order after rejecting one. */
    singleOrderRefresh: number;
    /** Price in leaves for replacing all orders. It rises with each purchase of the day. */
    allOrderRefreshCost: number;
    /** Number of orders that a player can deliver each day. */
    orderNumLimit: number;
    /** Number of additional deliveries that a player can buy each day. */
    orderBuyNumLimit: number;
    /** Number of times a day that a player can replace all orders for free. */
    freeRefreshOrderNum: number;
    /** Price in leaves of the first additional delivery of the day. */
    initBuyOrderCost: number;
    /** Leaves by which the price rises with each additional delivery. */
    BuyOrderDiff: number;
    /** Highest price in leaves of an additional delivery. */
    maxBuyOrderCost: number;
    // Not used:
    orderCoeff: number;
  }
}

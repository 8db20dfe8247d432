import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Delivery orders of the fairy post. */
    delivery: {
      deliveryId: number;
      /** Ids of the goods for which the order can ask. */
      foundationContent: number[];
      /** {lowest, highest} amount of each item in `foundationContent`. */
      itemVolume: Pair[];
      /** Experience for delivering each item in `foundationContent`. */
      foundationReward: number[];
      /** {lowest, highest} number of different goods in the order. */
      kindNumLimit: Pair;
      /** Reward when the delivery comes back. */
      itemReward: Pair[];
      /** Lowest and highest player level for the order. */
      deliveryLevel: [number, number];
      /** Shortest and longest time until the delivery comes back, in minutes. */
      cdTime: [number, number];
      /** Price in leaves to end the delivery right after its start. Later, the price is lower. */
      cdConsume: number;
      /** Weight in the random choice of orders. */
      deliveryWeight: number;
    };
    /** Places for delivery orders, with the player level that opens each. */
    deliveryOpen: { id: number; levelLimit: number; description: string };
  }
}

import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    delivery: {
      deliveryId: number;
      /** The goods that may be asked, and for each how many and the experience for it. */
      foundationContent: number[];
      itemVolume: Pair[];
      foundationReward: number[];
      kindNumLimit: Pair;
      itemReward: Pair[];
      /** The lowest and highest level that it is dealt at; the least and most minutes that it is away. */
      deliveryLevel: [number, number];
      cdTime: [number, number];
      cdConsume: number;
      deliveryWeight: number;
    };
    deliveryOpen: { id: number; levelLimit: number; description: string };
  }
}

import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    shop: {
      id: number;
      /** 1 seed, 2 workshop, 3 decoration, 4 sold in the quick-buy dialog only */
      type: number;
      itemId: number;
      itemName: string;
      /** Price of one: {currency, amount}. */
      sell: Pair[];
      /** 1 if the quick-buy dialog sells it. */
      quickSell: number;
      /** Number of packs that a player can buy each day, 0 for no limit. */
      dayLimit: number;
      /** Conditions for buying it: {1, player level} or {3, level of the spirit tree}. */
      unlockConditions: Pair[];
      /** Number of items in a pack. 0 counts as 1. */
      unitNum: number;
      Stat: string;
    };
  }
}

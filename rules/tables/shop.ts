import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    shop: {
      id: number;
      /** 1 seed, 2 workshop, 3 decoration, 4 sold in the quick-buy dialog only */
      type: number;
      itemId: number;
      itemName: string;
      /** {currency, price} */
      sell: Pair[];
      quickSell: number;
      dayLimit: number;
      /** {1 level of the player or 3 of the spirit tree, value} */
      unlockConditions: Pair[];
      unitNum: number;
      Stat: string;
    };
  }
}

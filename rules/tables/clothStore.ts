import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    clothStore: {
      /** Id of a piece of clothing or of a suit. */
      clothId: number;
      /** Kind of offer: one of `OFFER`. */
      type: number;
      name: string;
      /** Place in the list. The lowest number comes first. */
      priority: number;
      /** 1 if it is marked as new. */
      label: number;
      /**
       * Start and end of the sale: "2026/1/1 10:00:00;2026/2/1 10:00:00". "0" or empty if it is always for sale. The
       * server moves the dates to the current fortnight.
       */
      timeLimit: string;
      /** Factor for the price, such as 0.8. 0 means no discount. */
      dicount: number;
      /** Start and end of the discount, like `timeLimit`. They have no effect: the discount always applies. */
      dicountTime: string;
      /** Additional factor for the price for VIP players. 0 means no discount. */
      vipDicount: number;
      /** Price: {currency, amount}. */
      cost: Pair[];
      /** Conditions for buying it: {1, id of a role that the player must own} or {2, player level}. */
      require: Pair[];
      /** 0 both, 1 female, 2 male */
      sex: number;
    };
  }
}

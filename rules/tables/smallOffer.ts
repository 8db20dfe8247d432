import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Offers for money that appear for a short time when the player runs out of something. */
    rechargeLimit: {
      id: number;
      name: string;
      /** Product id. */
      shopId: number;
      /** Value of the product in yuan, as shown in the offer. */
      oldPrice: number;
      /** Number of minutes for which the offer is shown. */
      limitTime: number;
      /** {always 1, maximum number of times a day that the offer appears} */
      ejectLimit: Pair;
    };
  }
}

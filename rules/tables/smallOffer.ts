import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** The small offers that come up for a while. */
    rechargeLimit: {
      id: number;
      name: string;
      /** The product. */
      shopId: number;
      oldPrice: number;
      /** Minutes. */
      limitTime: number;
      /** The second number is the limit on how often the offer appears in a day. */
      ejectLimit: Pair;
    };
  }
}

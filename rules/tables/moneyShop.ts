import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    vipLevel: {
      level: number;
      /** The VIP experience at which the level begins. */
      cost: number;
      /** {kind, value}. Kind 9 shortens the growth of flowers by this percentage. */
      privilege: Pair[];
    };
    vipReward: { level: number; reward: Pair[] };
    /** Products in the window of the money shop. */
    rechargeMoneyShop: {
      id: number;
      /** Product id. */
      chargeId: number;
      /** Bonus that the shop shows for the first purchase. It repeats `extra` of the product: change both together. */
      reward: Pair[];
      desc: string;
      /** Text on the product's label. Empty for no label. */
      tag: string;
    };
  }
}

import type { Pair } from '../Pair';

/** What women get, and men. */
export interface RewardColumns {
  rewardFamale: Pair[];
  rewardMale: Pair[];
}

export interface ProductColumns extends RewardColumns {
  id: number;
  name: string;
  /** Yuan. */
  cost: number;
  /** Extra items with the first purchase of the product. */
  extra: Pair[];
  /** How often it may be bought, 0 for ever again. */
  limit: number;
}

declare module '../tables' {
  interface Tables {
    /** Products for money in the official sales channel and in all others. */
    rechargeShopOffical: ProductColumns;
    rechargeShopChannel: ProductColumns;
  }
}

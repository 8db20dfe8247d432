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
  /** What comes with the first purchase. */
  extra: Pair[];
  /** How often it may be bought, 0 for ever again. */
  limit: number;
}

declare module '../tables' {
  interface Tables {
    /** What the official channel sells for money, and what the others do. */
    rechargeShopOffical: ProductColumns;
    rechargeShopChannel: ProductColumns;
  }
}

import type { Pair } from '../Pair';

/** Rewards that depend on the player's sex. */
export interface RewardColumns {
  rewardFamale: Pair[];
  rewardMale: Pair[];
}

/** A product for money. */
export interface ProductColumns extends RewardColumns {
  id: number;
  name: string;
  /** Price in yuan. */
  cost: number;
  /** Extra items with the first purchase of the product. */
  extra: Pair[];
  /** Purchase limit per player; 0 means none. */
  limit: number;
}

declare module '../tables' {
  interface Tables {
    /** Products in the official channels. */
    rechargeShopOffical: ProductColumns;
    /** Products in all other channels. */
    rechargeShopChannel: ProductColumns;
  }
}

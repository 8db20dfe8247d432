import type { Pair } from '../Pair';

/** Columns that the tables of the family shop and of common shops share. */
export interface GoodsColumns {
  id: number;
  itemId: number;
  tab: number;
  cost: Pair;
  /** {1 the shop building's or 2 the player's, level} */
  openRequire: Pair[];
  /** The share of the price that is asked. */
  vipDiscount: number;
  /** {0 no limit, 1 a day or 2 a week, how many} */
  limitation: Pair;
  /** Start and end as local times, joined by a semicolon. */
  timeLimit: string;
}

declare module '../tables' {
  interface Tables {
    familyShop: GoodsColumns;
  }
}

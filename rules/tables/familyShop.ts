import type { Pair } from '../Pair';

/** Columns that the tables of the family shop and of common shops share. */
export interface GoodsColumns {
  id: number;
  itemId: number;
  /** Number of the shop's tab that lists the item. */
  tab: number;
  /** Price: {currency, amount}. */
  cost: Pair;
  /** Levels at which the item is for sale: {1, level of the family's shop} or {2, player level}. */
  openRequire: Pair[];
  /** Factor for the price, such as 0.8. It is for all players, not only for VIPs. */
  vipDiscount: number;
  /** Purchase limit per player: {0 none, 1 per day or 2 per week, count}. */
  limitation: Pair;
  /** Start and end of the sale: "2026/1/1 10:00:00;2026/2/1 10:00:00". Empty if the item is always for sale. */
  timeLimit: string;
}

declare module '../tables' {
  interface Tables {
    familyShop: GoodsColumns;
  }
}

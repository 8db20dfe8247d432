import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    wareHouse: {
      level: number;
      /** Capacity at this level. Expansion tickets add to it. */
      size: number;
      /** Price of the upgrade to this level. */
      necessities: Pair[];
    };
  }
  interface GlobalRow {
    /** Capacity of a new player's warehouse. */
    wareHouse: number;
  }
}

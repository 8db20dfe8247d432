import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    wareHouse: {
      level: number;
      /** The capacity of a warehouse that has grown by levels alone. */
      size: number;
      /** The materials that it takes to reach the level, and how many of each. */
      necessities: Pair[];
    };
  }
  interface GlobalRow {
    wareHouse: number;
  }
}

import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    familyPick: {
      id: number;
      itemId: number;
      /** The places, one of which gets the fruit. */
      position: Pair[];
    };
  }
}

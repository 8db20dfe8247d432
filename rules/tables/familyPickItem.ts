import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Fruits on the family's map. */
    familyPick: {
      id: number;
      /** Item id of the fruit. */
      itemId: number;
      /** Possible positions of the fruit: {x, y}. Each round uses one of them. */
      position: Pair[];
    };
  }
}

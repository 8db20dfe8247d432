import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Decorations that players can make after learning a blueprint. */
    castHouse: {
      /** Item id of the blueprint. */
      paperId: number;
      materials: Pair[];
      /** Id of the decoration. */
      buildingId: number;
      name: string;
      Stat: string;
      // Not used:
      decompose: Pair[];
    };
  }
}

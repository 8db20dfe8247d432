import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    castHouse: {
      paperId: number;
      materials: Pair[];
      /** The decoration. */
      buildingId: number;
      name: string;
      decompose: Pair[];
      Stat: string;
    };
  }
}

import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    mapObject: {
      id: number;
      /** The item that it gives. */
      mapObjId: number;
      mapId: number;
      /** Where it can grow. */
      pos: Pair[];
      reward: Pair[];
      /** Number of items that can be picked before the thing is empty. */
      reapCount: number;
      /** {seconds between two gains, seconds that a whole pick takes} */
      reapTime: Pair;
      /** Seconds until a new one has grown. */
      refresh: number;
      /** Gains for each player and day. */
      pickLimit: number;
    };
  }
  interface GlobalRow {
    pickLimit: number;
  }
}

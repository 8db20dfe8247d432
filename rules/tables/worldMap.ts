import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Things that players can pick on world maps. */
    mapObject: {
      id: number;
      /** Id of the item whose picture the thing has. It repeats the item in `reward`: change both together. */
      mapObjId: number;
      mapId: number;
      /** Positions at which it can grow: {x, y}. */
      pos: Pair[];
      /** Items that a player gets with each pick. */
      reward: Pair[];
      /** Number of items that can be picked before the thing is empty. */
      reapCount: number;
      /** {seconds for each item, seconds after which a player stops picking} */
      reapTime: Pair;
      /** Number of seconds until the thing has grown again. */
      refresh: number;
      /** Number of items that each player can pick here each day. */
      pickLimit: number;
    };
  }
  interface GlobalRow {
    // Not used:
    pickLimit: number;
  }
}

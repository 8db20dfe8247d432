import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Areas of a home that the player can open. */
    extensionBase: {
      areaID: number;
      /** Ids of the areas that can be opened after this one. */
      nextArea: number[];
      /** 1 if it can be opened from the start. */
      isItial: number;
      /** Id of the decoration that comes with the area, 0 for none. */
      building: number;
      /** Other items that the player gets with the area. */
      box: Pair[];
      /** Position of the area's picture in the drawing tool for developers: {x, y}. */
      position: Pair;
      /** Position of the button that opens the area: {x, y}. */
      btn_position: Pair;
    };
    /** Tasks for each expansion of a home. */
    extensionConsume: {
      /** Number of the expansion, from 1. */
      Count: number;
      /** Ids of the tasks that the player must finish before this expansion. */
      Currency: number[];
      Stat: string;
    };
  }
}

import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    extensionBase: {
      areaID: number;
      /** What can be opened once this one is. */
      nextArea: number[];
      /** 1 when it can be opened from the start. */
      isItial: number;
      /** The decoration that comes with the area, 0 for none. */
      building: number;
      box: Pair[];
      position: Pair;
      btn_position: Pair;
    };
    extensionConsume: {
      Count: number;
      /** The tasks that this expansion needs. */
      Currency: number[];
      Stat: string;
    };
  }
}

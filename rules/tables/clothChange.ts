import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    clothSave: {
      id: number;
      /** {one of `LOOK_CONDITION`, its value} */
      condition: Pair;
    };
  }
}

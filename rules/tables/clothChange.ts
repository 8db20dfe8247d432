import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Slots for saved looks (outfits). */
    clothSave: {
      id: number;
      /** Condition that opens the slot: {one of `LOOK_CONDITION`, value}. */
      condition: Pair;
    };
  }
}

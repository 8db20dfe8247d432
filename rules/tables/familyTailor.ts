import type { Pair } from '../Pair';

/** A piece of clothing that the tailor's hut or the temple makes. */
export interface PatternColumns {
  clothId: number;
  /** Number of the suit to which the piece belongs. The suits are listed in this order. */
  priority: number;
  /** 0 both, 1 female, 2 male */
  sex: number;
  /**
   * Conditions that unlock the suit. In the hut: {1, level of the hut} or {2, player level}. In the temple: {1, player
   * level} or {2, id of a suit to complete first}.
   */
  openRequire: Pair[];
  /** Name of the suit. */
  name: string;
  /** Name of the kind of clothing, such as a hat. */
  kind: string;
  materials: Pair[];
  /** Price in addition to the materials. {0, 0} in the temple, where pieces cost only materials. */
  pay: Pair;
}

declare module '../tables' {
  interface Tables {
    familyClothStore: PatternColumns;
    clothTemple: PatternColumns & { Stat: string };
  }
}

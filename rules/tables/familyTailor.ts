import type { Pair } from '../Pair';

/** A piece of clothing that the tailor's hut or the temple makes. */
export interface PatternColumns {
  clothId: number;
  /** The number of its suit. */
  priority: number;
  /** 0 both, 1 female, 2 male */
  sex: number;
  /** What unlocks its suit. The kinds mean different things in hut and temple. */
  openRequire: Pair[];
  /** Of its suit. */
  name: string;
  /** Name of the kind of clothing, such as a hat. */
  kind: string;
  materials: Pair[];
  /** The price besides the materials, which only the hut asks. */
  pay: Pair;
}

declare module '../tables' {
  interface Tables {
    familyClothStore: PatternColumns;
    clothTemple: PatternColumns & { Stat: string };
  }
}

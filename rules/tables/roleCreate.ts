import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** What newcomers of each sex begin with. */
    newPlayer: {
      gender: number;
      /** The suit worn at first. */
      cloth: number;
      eyebrow: number[];
      eye: number[];
      mouth: number[];
      constellation: number;
      /** The own figure first. */
      role: number[];
      /** The bag of one who is not guided, and of one who is: that holds what the lessons spend. */
      testItem: Pair[];
      guideItem: Pair[];
    };
  }
}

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
      /** Items that a new player without the guide starts with. */
      testItem: Pair[];
      /** Items that a new player with the guide starts with. They include those that the guide's lessons use up. */
      guideItem: Pair[];
    };
  }
}

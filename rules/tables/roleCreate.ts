import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /**
     * Things with which new players start, for each sex. The lists `eyebrow`, `eye` and `mouth` are the choices for the
     * face.
     */
    newPlayer: {
      /** 1 female, 2 male */
      gender: number;
      /** Id of the suit that they wear. */
      cloth: number;
      eyebrow: number[];
      eye: number[];
      mouth: number[];
      /** Ids of their roles. The first one is the player's own figure. */
      role: number[];
      /** Items that a new player without the guide starts with. */
      testItem: Pair[];
      /** Items that a new player with the guide starts with. They include those that the guide's lessons use up. */
      guideItem: Pair[];
      // Not used:
      constellation: number;
    };
  }
}

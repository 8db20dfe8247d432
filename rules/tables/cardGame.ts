import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    gameReveChapter: {
      /** Id of the game in `miniGameBase`. */
      chapterID: number;
      columns: number;
      /** Cards of the game: {number of the picture, number of cards with it}. */
      elementGroup: Pair[];
      /** Seconds that the player has. */
      timeLimit: number;
    };
  }
}

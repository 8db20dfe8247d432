import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    gameReveChapter: {
      chapterID: number;
      columns: number;
      /** {face, how many cards carry it} */
      elementGroup: Pair[];
      /** Seconds. */
      timeLimit: number;
    };
  }
}

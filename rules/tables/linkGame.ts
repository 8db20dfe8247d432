import type { Pair, Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    gameLinkChapter: {
      chapterID: number;
      /** The size of the board, from 1. */
      area: number;
      moveLimit: number;
      /** {element, weight, 1 when long chains of it leave grown flowers} */
      elementGroup: Triple[];
      /** {element, count} */
      targetGroup: Pair[];
    };
    gameLinkElement: {
      elementId: number;
      elementName: string;
      /**
       * Each time a chain has this many of these flowers, it leaves one of `targetId`. Both columns are 0 for grown
       * flowers.
       */
      longLink: number;
      targetId: number;
    };
  }
}

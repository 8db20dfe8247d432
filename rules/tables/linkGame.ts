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
      /** So many flowers of a chain leave one of `targetId`. Both are 0 for what has grown already. */
      longLink: number;
      targetId: number;
    };
  }
}

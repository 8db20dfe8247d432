import type { Pair, Triple } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Levels of the chain game. */
    gameLinkChapter: {
      /** Id of the game in `miniGameBase`. */
      chapterID: number;
      /** Size of the board, from 1 (smallest) to 3. */
      area: number;
      moveLimit: number;
      /** Flowers on the board: {element id, weight in the random choice, 1 if long chains leave grown flowers}. */
      elementGroup: Triple[];
      /** Flowers that the player must collect: {element id, count}. */
      targetGroup: Pair[];
    };
    gameLinkElement: {
      elementId: number;
      elementName: string;
      /** Length of chain that leaves one grown flower. A chain of twice this length leaves two. 0 for grown flowers. */
      longLink: number;
      /** Element id of the grown flower. 0 for grown flowers. */
      targetId: number;
    };
  }
}

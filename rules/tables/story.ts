import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /**
     * Figures in stories. `npcName` is empty for the player's own figure. `npcPosition` moves the picture: {pixels away
     * from the middle, pixels down}. `display` is the number of the folder with the pictures.
     */
    npcBase: { npcId: number; npcName: string; npcPosition: Pair; display: number };
  }
}

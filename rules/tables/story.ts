import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    npcBase: { npcId: number; npcName: string; npcPosition: Pair; display: number };
  }
}

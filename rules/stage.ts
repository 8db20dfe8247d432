import type { Pair } from './Pair';

/** The kinds of chapters, by `activity` of `chapterBase`. */
export const CHAPTERS = { MAIN_STORY: 0, TRIALS: 1, CHRONICLES: 2 } as const;

/** How many times a stage may be swept at once. */
export const MOST_SWEEPS = 10;

/** What all tables of stages tell of a stage's battle. */
export interface BattleColumns {
  /** {monster, position} */
  wave1: Pair[];
  wave2: Pair[];
  wave3: Pair[];
  showRound: number;
  /** 1 when the battle may be skipped. */
  jump: number;
  bgid: number;
  /** Of all its monsters; without it each has its own. */
  monsterLv?: number;
  /** The monster, power and element that are shown before the battle. */
  display: number;
  combat: number;
  commend: number;
  passStageConditionDesc: string;
}

/** Kinds of chapters. The column `activity` of `chapterBase` contains them. */
export const CHAPTERS = { MAIN_STORY: 0, TRIALS: 1, CHRONICLES: 2 } as const;

/** Kinds of battles that have a daily limit. */
export const CHALLENGES = { TRIALS: 1, CHRONICLES: 2, VAULT: 3 } as const;

/** Maximum number of runs in one sweep. A sweep repeats a passed stage without a battle. */
export const MOST_SWEEPS = 10;

/** Id of the chapter that is the gold vault. Its stages are the levels in the table `goldStage`. */
export const VAULT_CHAPTER = 501;

/** A player's progress in a stage. A stage without a chest is `REWARDED` as soon as it is passed. */
export const STAGE_STATU = { NO_COMPLETE: 0, COMPLETE: 1, REWARDED: 2 } as const;

export const STAGE_TYPE = { NORMAL: 1, PLOT: 2, BOSS: 3, GAME: 4 } as const;

/** Kind of condition for opening a chapter: a stage must be passed. Any other kind requires a player level. */
export const BY_STAGE = 1;

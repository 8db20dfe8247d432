/** The kinds of chapters, by `activity` of `chapterBase`. */
export const CHAPTERS = { MAIN_STORY: 0, TRIALS: 1, CHRONICLES: 2 } as const;

/** Kinds of battles that have a daily limit. */
export const CHALLENGES = { TRIALS: 1, CHRONICLES: 2, VAULT: 3 } as const;

/** How many times a stage may be swept at once. */
export const MOST_SWEEPS = 10;

/** The one chapter whose stages are the levels of the gold vault. */
export const VAULT_CHAPTER = 501;

/** How far a player has come with a stage. Without a chest it is rewarded as soon as it is passed. */
export const STAGE_STATU = { NO_COMPLETE: 0, COMPLETE: 1, REWARDED: 2 } as const;

export const STAGE_TYPE = { NORMAL: 1, PLOT: 2, BOSS: 3, GAME: 4 } as const;

/** The condition of a chapter that a stage has been passed; the other is the player's level. */
export const BY_STAGE = 1;

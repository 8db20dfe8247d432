/** The kinds of chapters, by `activity` of `chapterBase`. */
export const CHAPTERS = { MAIN_STORY: 0, TRIALS: 1, CHRONICLES: 2 } as const;

/** How many times a stage may be swept at once. */
export const MOST_SWEEPS = 10;

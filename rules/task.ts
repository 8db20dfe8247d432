export const TASK_TYPE = {
  MAIN: 1,
  BRANCH: 2,
  DAILY: 3,
  ACTIVE: 4,
  EXPAND: 6,
  CHALLENGE: 7,
  ENERGY_ORB: 8,
} as const;

export const TASK_STATE = { INIT: 0, ACCEPT: 1, COMPLETE: 2, REWARDED: 3 } as const;

/** The first number of wanted goods: they are handed over, or else only gathered. */
export const DELIVER = 1;

/** The red points of tasks that can be rewarded. */
export const STORY_TASKS = 2501;
export const DAILY_TASKS = 2502;

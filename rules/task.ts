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

/**
 * First number in the column `taskGoods` if the player must hand the goods over. With any other number, it is enough to
 * gather them.
 */
export const DELIVER = 1;

/** Id of the red point for main and side tasks whose reward can be claimed. */
export const STORY_TASKS = 2501;
/** Id of the red point for daily tasks and activity chests whose reward can be claimed. */
export const DAILY_TASKS = 2502;

/** Value of `taskType` for tasks that ask for goods. All other tasks tell a story. */
export const GOODS = 2;
/** Value of `state` for a story that the player has finished. */
export const DONE = 1;

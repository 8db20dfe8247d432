/** The `taskType` of favours that ask for goods. The others tell a story. */
export const GOODS = 2;
/** The `state` of a story that the player has finished. */
export const DONE = 1;

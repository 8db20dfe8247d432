/** Value of `taskType` for tasks that tell a story. */
export const STORY = 1;
/** Value of `taskType` for tasks that ask for goods. */
export const DELIVERY = 2;
/** Value of `status` for a story that the player has finished. */
export const DONE = 1;

/** The `taskType` of events that tell a story, and of those that ask for goods. */
export const STORY = 1;
export const DELIVERY = 2;
/** The `status` of a story that the player has finished. */
export const DONE = 1;

/** Id of the red point for the gift when it can be claimed. */
export const GIFT_WAITS = 5306;

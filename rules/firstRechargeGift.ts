/** The red point of the gift. */
export const GIFT_WAITS = 5306;

/** What visitors do, by `eventType` of a home's log. */
export const SPED_UP = 1;
export const LIKED = 2;

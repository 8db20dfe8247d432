/** Value of `eventType` in the log of a home: a visitor has sped up a flower or a workshop. */
export const SPED_UP = 1;
/** Value of `eventType` in the log of a home: a visitor has liked the home. */
export const LIKED = 2;

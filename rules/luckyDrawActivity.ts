/** Id of the draw in the table `eventControl`. */
export const DRAW_EVENT = 5;
/** Id of the item that pays for a draw. Each draw costs one. */
export const DRAW_TICKET = 1511003;
export const DRAW_TIMES = { ONCE: 1, TEN: 10 } as const;

/** Ids of the roles that the window presents, from left to right. */
export const SHOWN_ROLES = [1420006, 1420005];
/** Ids of the suits that the window presents, from left to right. */
export const SHOWN_SUITS = [2100033, 2100136, 2100133];

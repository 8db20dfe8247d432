/** The draw's row in the table eventControl. */
export const DRAW_EVENT = 5;
/** A draw costs one. */
export const DRAW_TICKET = 1511003;
export const DRAW_TIMES = { ONCE: 1, TEN: 10 } as const;

/** The roles and the suits that the window presents, from left to right. */
export const SHOWN_ROLES = [1420006, 1420005];
export const SHOWN_SUITS = [2100033, 2100136, 2100133];

/** Features whose stages can be mini-games. */
export const GAME_SOURCE = { ADVENTURE: 0, DATE: 1 } as const;

export const OUTCOME = { LOST: 0, WON: 1 } as const;

/** How long a round of the tree-chopping game lasts. */
export const CHOPPING_SECONDS = 60;
/** Milliseconds that a tree needs to drop after a cut, before the next cut is possible. */
export const DROP_TIME = 100;

/** Points in the chain game for each move that is left at the end. */
export const POINTS_A_MOVE = 10;

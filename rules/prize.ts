/** Values of the column `module` of `godTree`: the draw to which a prize belongs. */
export const POOL = { TREE: 0, EVENT: 1 } as const;
/** Values of the column `type` of `godTree`. */
export const PRIZE = { FAIRY: 1, KING: 2, CLOTHES: 3, OTHER: 4, ROLE: 5 } as const;
/**
 * Value of `flag` in the result of a draw if the player already owned the prize, and got its `repeatReward` instead.
 */
export const REPEATED = 1;

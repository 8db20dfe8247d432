/** The `module` of a row of the table godTree: the draw that it belongs to. */
export const POOL = { TREE: 0, EVENT: 1 } as const;
/** The `type` of such a row. */
export const PRIZE = { FAIRY: 1, KING: 2, CLOTHES: 3, OTHER: 4, ROLE: 5 } as const;
/** The `flag` of a draw whose prize was owned already, and paid as the row's repeat reward. */
export const REPEATED = 1;

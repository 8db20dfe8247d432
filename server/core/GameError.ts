/** Refuses a request. The client shows its own text for the error's `id`, or else `desc`. */
export class GameError extends Error {
  constructor(
    readonly id: number,
    readonly desc = '',
  ) {
    super(`${id} ${desc}`);
  }
}

/** Error ids that several features use. */
export const REFUSED = {
  /** For errors without a text in the client's table. The client then shows `desc`. */
  AS_TOLD: 0,
  UNKNOWN: 1000000,
  NO_SUCH_PLAYER: 1000004,
  NO_SUCH_BUILDING: 1101003,
  PLAYER_TOO_LOW: 1101009,
  TREE_TOO_LOW: 1101010,
  NOTHING_TO_PLACE: 1102002,
  NO_SUCH_FORM: 1103011,
  NO_SUCH_ITEM: 1201000,
  NOT_FOR_SALE: 1201006,
  NONE_LEFT: 1201008,
  /** With this id, `desc` names the missing items. */
  TOO_FEW_ITEMS: 1201010,
  NOT_SOLD: 1204000,
  WRONG_TASK_STATE: 1208002,
  NO_SUCH_CHAPTERS: 1209001,
  NOT_THIS_STAGE: 1209002,
  OWNED_ALREADY: 1210006,
  NO_SUCH_FRIEND: 1211001,
} as const;

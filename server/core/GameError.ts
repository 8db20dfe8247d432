/** Refuses a request. The client shows the text that its table holds for the id, else `desc`. */
export class GameError extends Error {
  constructor(
    readonly id: number,
    readonly desc = '',
  ) {
    super(`${id} ${desc}`);
  }
}

/** The ids that handlers of several features refuse with. */
export const REFUSED = {
  /** No text of the client's fits: `desc` says why. */
  AS_TOLD: 0,
  UNKNOWN: 1000000,
  NO_SUCH_PLAYER: 1000004,
  NO_SUCH_ITEM: 1201000,
  /** `desc` names what is missing. */
  TOO_FEW_ITEMS: 1201010,
} as const;

/**
 * Codes sent to the client when a claim is refused.
 */
export const NOT_REACHED = 1321000;
export const CLAIMED_BEFORE = 1321001;
export const NO_SUCH_REWARD = 1321002;

/**
 * Error id for a login that is no longer valid, for example because the account has signed in somewhere else. The
 * player must sign in again. The table `ServerErrorConf` has no text for this error.
 */
export const LOGIN_EXPIRED = 1000012;

export const WAREHOUSE_FULL = 1203001;
/**
 * Error id for a visitor who has already done this in the same garden today, or who has reached the daily limit. The
 * text of the error says which.
 */
export const HELPED_TODAY = 1211005;

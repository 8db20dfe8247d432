/** The account has signed in somewhere else since, so only a new login serves. No table has words for it. */
export const LOGIN_EXPIRED = 1000012;

export const WAREHOUSE_FULL = 1203001;
/**
 * A visitor has already done this in the same garden today, or has reached the daily limit. The error text says
 * which.
 */
export const HELPED_TODAY = 1211005;

/** The account has signed in somewhere else since, so only a new login serves. No table has words for it. */
export const LOGIN_EXPIRED = 1000012;

export const WAREHOUSE_FULL = 1203001;

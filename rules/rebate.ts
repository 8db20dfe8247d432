/** The product that is the rebate pack. */
export const SHOP_ID = 23;

/** The days after the purchase that bring a reward. The table's first row is the purchase's, and theirs follow. */
export const FREE_DAYS = [1, 2];
export const rowOfDay = (day: number): number => day + 1;

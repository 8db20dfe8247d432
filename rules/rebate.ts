/** Product id of the rebate pack. */
export const SHOP_ID = 23;

/** Days after the purchase on which the player gets a reward. */
export const FREE_DAYS = [1, 2];
/** Returns the id in `rechargeRebate` for a day after the purchase. Row 1 is for the purchase itself. */
export const rowOfDay = (day: number): number => day + 1;

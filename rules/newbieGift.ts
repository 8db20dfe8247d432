/** What the newcomers' gift is shown by. */
export const SUIT = 2100147;
export const FAIRY = 2300017;

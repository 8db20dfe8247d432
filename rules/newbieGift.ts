/** Items of the gift for new players that its window shows. */
export const SUIT = 2100147;
export const FAIRY = 2300017;

/** Id of the suit that the window of the new-player gift shows. */
export const SUIT = 2100147;
/** Id of the fairy sprite that the window of the new-player gift shows. */
export const FAIRY = 2300017;

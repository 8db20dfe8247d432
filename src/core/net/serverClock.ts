/** How far the server's clock is ahead of the device's, in milliseconds. */
let ahead = 0;

export const serverMilliseconds = (): number => Date.now() + ahead;

/** The server's time in whole seconds; the device's until the server has told its own. */
export function serverTime(): number {
  return Math.floor(serverMilliseconds() / 1000);
}

export function setServerClock(milliseconds: number): void {
  ahead = milliseconds - Date.now();
}

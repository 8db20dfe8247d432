/** How far the server's clock is ahead of the device's, in milliseconds. */
let ahead = 0;

/** The server's time in whole seconds; the device's until the server has told its own. */
export function serverTime(): number {
  return Math.floor((Date.now() + ahead) / 1000);
}

export function setServerClock(milliseconds: number): void {
  ahead = milliseconds - Date.now();
}

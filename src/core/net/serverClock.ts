/** Milliseconds by which the server's clock is ahead of the device's. */
let ahead = 0;

export const serverMilliseconds = (): number => Date.now() + ahead;

/** The server's time in whole seconds. Until the server has sent its time, this is the device's. */
export function serverTime(): number {
  return Math.floor(serverMilliseconds() / 1000);
}

export function setServerClock(milliseconds: number): void {
  ahead = milliseconds - Date.now();
}

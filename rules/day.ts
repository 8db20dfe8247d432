// Lengths of time in seconds.
export const MINUTE = 60;
export const HOUR = 3600;
export const DAY = 86400;

/** Returns the number of days since the beginning of 1970, in local time. `seconds` is a Unix time. */
export function dayOf(seconds: number): number {
  const date = new Date(seconds * 1000);
  return Math.round(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / (DAY * 1000));
}

/** Seconds until the next calendar day begins. */
export const untilMidnight = (seconds: number): number =>
  new Date(seconds * 1000).setHours(24, 0, 0, 0) / 1000 - seconds;

/** Returns the Unix time, in milliseconds, at which a day begins in local time. The day has the form "2020-2-28". */
export function midnightOf(day: string): number {
  const [year, month, date] = day.split('-').map((part) => Number.parseInt(part, 10));
  return new Date(year, month - 1, date).getTime();
}

/**
 * Returns the number of calendar weeks since the beginning of 1970. Weeks begin on Monday, but day 0 was a Thursday,
 * hence the 3.
 */
export const weekOf = (seconds: number): number => Math.floor((dayOf(seconds) + 3) / 7);

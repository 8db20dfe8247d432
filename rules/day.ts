/** Seconds. */
export const MINUTE = 60;
export const HOUR = 3600;
export const DAY = 86400;

/** Number of the calendar day at a time in seconds, in the local time zone. */
export function dayOf(seconds: number): number {
  const date = new Date(seconds * 1000);
  return Math.round(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / (DAY * 1000));
}

/** Seconds until the next calendar day begins. */
export const untilMidnight = (seconds: number): number =>
  new Date(seconds * 1000).setHours(24, 0, 0, 0) / 1000 - seconds;

/** The midnight, in milliseconds, that begins a day written as "2020-2-28". */
export function midnightOf(day: string): number {
  const [year, month, date] = day.split('-').map((part) => Number.parseInt(part, 10));
  return new Date(year, month - 1, date).getTime();
}

/** The number of the week, which begins on Monday. Day 0 was a Thursday. */
export const weekOf = (seconds: number): number => Math.floor((dayOf(seconds) + 3) / 7);

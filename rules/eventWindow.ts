/**
 * Tables contain the start and end of an event as local times, such as "2020-3-9 8:00:00". Leading zeros are optional.
 */

/**
 * Converts a date text to seconds. Parsed by hand, because browsers read such texts differently. Returns NaN for an
 * invalid text.
 */
export function secondsOfText(text: string): number {
  const [year, month, day, hour, minute, second] = (text.match(/\d+/g) ?? []).map(Number);
  return new Date(year, month - 1, day, hour, minute, second).getTime() / 1000;
}

export function textOfSeconds(seconds: number): string {
  const date = new Date(seconds * 1000);
  const join = (parts: number[], sign: string) => parts.map((part) => `${part}`.padStart(2, '0')).join(sign);
  const day = join([date.getFullYear(), date.getMonth() + 1, date.getDate()], '-');
  return `${day} ${join([date.getHours(), date.getMinutes(), date.getSeconds()], ':')}`;
}

/**
 * Whether `now` lies between two times. Both times belong to the period. Always false if one of them cannot be read.
 */
export const isDuringTime = (open: string, close: string, now: number): boolean =>
  secondsOfText(open) <= now && now <= secondsOfText(close);

import { DAY, HOUR, MINUTE } from '#rules/day';

/** Returns the time since a mail came, as text. */
export function calculateMailTime(getTime: number, now: number): string {
  const age = Math.max(now - getTime, 0);
  if (age < MINUTE) return `${age}秒前`;
  if (age < HOUR) return `${Math.floor(age / MINUTE)}分前`;
  if (age < DAY) return `${Math.floor(age / HOUR)}小时前`;
  return `${Math.floor(age / DAY)}天前`;
}

/** Returns the time until a party begins, as text. */
export function calculateLetterTime(startTime: number, now: number): string {
  const left = startTime - now;
  if (left <= 0) return '已开启';
  if (left < MINUTE) return `${left}秒后开启`;
  const minutes = `${Math.floor((left % HOUR) / MINUTE)}分后开启`;
  return left < HOUR ? minutes : `${Math.floor(left / HOUR)}小时${minutes}`;
}

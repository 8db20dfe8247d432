import { DRAW_EVENT } from './luckyDrawActivity';
import type { Row } from './tables';

/** Values of the column `resident` of `chapterBase`, which says when a chapter is open. */
export const RESIDENT = { ALWAYS: 1, AT_TIMES: 2, CLOSED: 3 } as const;

/** Kinds of conditions that unlock a feature in `systemTable`. */
export const OPENS_BY = { LEVEL: 1, STAGE: 2 } as const;

type Feature = Row<'systemTable'>;
type Screen = Row<'moduleOpen'>;

/**
 * Returns the feature that must be unlocked before the player can open this screen, or this page of a screen. Returns
 * undefined if there is none, as for most screens.
 */
export const guardOf = ({ id, opensWith }: Screen, features: readonly Feature[]): Feature | undefined =>
  features.find((feature) => feature.moduleOpenId === id || feature.id === opensWith);

/** Returns the id in `eventControl` of the event that a screen belongs to, or 0 if there is none. */
export function eventOf({ name, extraData }: Screen): number {
  if (name === 'luckyDrawActivity.LuckyDrawActivityModule') return DRAW_EVENT;
  return name === 'activity.ActivityModule' ? Number(extraData) : 0;
}

export type Opening = Pick<Row<'chapterBase'>, 'resident' | 'openingday' | 'openingtime'>;

const SUNDAY = 7;

function minuteOfDay(time: string): number {
  const [hours, minutes] = time.split(':').map(Number);
  return hours * 60 + minutes;
}

/**
 * Whether a chapter is open at a time. A chapter that is open only at certain times, but has none in its row, is always
 * closed.
 */
export function isOpenAt({ resident, openingday, openingtime }: Opening, seconds: number): boolean {
  if (resident !== RESIDENT.AT_TIMES) return resident === RESIDENT.ALWAYS;
  if (openingday.length === 0 && openingtime.length === 0) return false;
  const date = new Date(seconds * 1000);
  const minute = date.getHours() * 60 + date.getMinutes();
  const windows = openingtime.map((window) => window.split('_').map(minuteOfDay));
  return (
    (openingday.length === 0 || openingday.includes(date.getDay() || SUNDAY)) &&
    (windows.length === 0 || windows.some(([start, end]) => start <= minute && minute < end))
  );
}

import type * as xls from '#core/xls/xls';
import { openingsOn, type Weekday } from '#rules/familyActivity';

export interface NoticeInfo {
  /** The time at which the notice is posted, in seconds. */
  time: number;
  msg: string;
}

const IDS_A_KIND = 100;
const DIRECTIONS: Record<number, number | undefined> = { 1: -1, 2: 1 };
const MARK = 'para';

/** Returns the reminders that are still to come on the day of `now`. */
export function remindersAfter(
  now: number,
  week: readonly Weekday[],
  alerts: readonly xls.Row<'familyActivityAlert'>[],
): NoticeInfo[] {
  const remindersOf = (kind: number, opening: number) =>
    alerts.flatMap(({ id, alertTime: { v1, v2: minutes }, alertCon: msg }) => {
      const direction = DIRECTIONS[v1];
      const fits = direction && Math.floor(id / IDS_A_KIND) === kind;
      return fits ? [{ time: opening + direction * minutes * 60, msg }] : [];
    });
  return openingsOn(week, now)
    .flatMap(({ kind, time }) => remindersOf(kind, time))
    .filter(({ time }) => time > now);
}

/**
 * Replaces each `para` in a notice by the next param. A param is a name, and may itself contain `para`, which then
 * stays.
 */
export function fillMarks(content: string, params: readonly string[]): string {
  const pieces = content.split(MARK);
  const last = pieces.pop();
  const filled = pieces.slice(0, params.length).map((piece, index) => piece + params[index]);
  return filled.join('') + last;
}

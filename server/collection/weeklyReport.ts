import { pb } from '#pb';
import { profile } from '../account';
import { table } from '../core/tables';
import type { Player, World } from '../core/World';
import { dateInWords } from './chronicle';
import { lastWeek } from './tally';

const WEEK = 7;

/** Returns the date of a day in last week. Monday has index 0. */
function dayOfLastWeek(now: number, index: number): string {
  const date = new Date(now * 1000);
  const sinceMonday = (date.getDay() + WEEK - 1) % WEEK;
  return dateInWords(date.setDate(date.getDate() - sinceMonday - WEEK + index) / 1000);
}

/** Builds last week's report: for each of its texts, the values of the placeholders. */
export function weeklyReportOf(world: World, player: Player): pb.ReportInfo[] {
  const { now } = world.clock;
  const { counts, days } = lastWeek(world, player);
  const values: Record<string, string | number> = {
    ...counts,
    playername: profile(player).nick,
    from: dayOfLastWeek(now, 0),
    to: dayOfLastWeek(now, WEEK - 1),
    days: days.length,
  };
  return [...table('collectWeekly').values()].map((text) => {
    const keys = [...text.weeklyContent.matchAll(/#(\w+)#/g)].map(([, key]) => key);
    const data = JSON.stringify(Object.fromEntries(keys.map((key) => [key, values[key] ?? 0])));
    return new pb.ReportInfo({ id: text.weeklyId, data });
  });
}

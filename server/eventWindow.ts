import { pb } from '#pb';
import { dayOf, weekOf } from '#rules/day';
import { textOfSeconds } from '#rules/eventWindow';
import type { Row } from '#rules/tables';
import { feature } from './core/feature';
import { serveTable } from './core/files';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import type { World } from './core/World';

const FORTNIGHT_DAYS = 14;
/** Day number of the Monday on which week 0 began. Day 0 is the first of January 1970. */
const FIRST_MONDAY = -3;

type EventRow = Row<'eventControl'>;

/** Returns the fortnight in which events run now: its number, and its first and last second. */
export function fortnightOf({ clock: { now } }: World) {
  const number = Math.floor(weekOf(now) / 2);
  const daysGone = dayOf(now) - FIRST_MONDAY - number * FORTNIGHT_DAYS;
  const today = new Date(now * 1000);
  // Uses calendar dates instead of 24 hours for each day, because a day on which the clocks change is longer or
  // shorter.
  const midnightAfter = (days: number) =>
    new Date(today.getFullYear(), today.getMonth(), today.getDate() - daysGone + days).getTime() / 1000;
  return { number, start: midnightAfter(0), end: midnightAfter(FORTNIGHT_DAYS) - 1 };
}

/** Whether an event runs. All events run in every fortnight, unless their row switches them off. */
export const isEventOn = (eventId: number): boolean => row('eventControl', eventId)?.eventOff !== 1;

export function checkEventOn(eventId: number): void {
  if (!isEventOn(eventId)) throw new GameError(REFUSED.AS_TOLD, row('eventControl', eventId)!.offDesc);
}

function presentEvents(world: World): EventRow[] {
  const { start, end } = fortnightOf(world);
  const eventTime = [start, end].map(textOfSeconds).join('_');
  return [...table('eventControl').values()].map((event) => ({ ...event, eventTime }));
}

function tellOfFortnight(world: World): void {
  const eventInfo = presentEvents(world).map(
    ({ eventId, eventTime, eventOff }) => new pb.eventControl({ id: eventId, eventTime, off: eventOff }),
  );
  world.pushAll(new pb.sc_event_control_info_notify({ eventInfo }));
}

serveTable('eventControl', presentEvents);

/** Restarts the timed events every second Monday. The table of events gets the dates of the current fortnight. */
export default feature({
  start: (world) =>
    world.clock.every(
      () => fortnightOf(world).end + 1 - world.clock.now,
      () => tellOfFortnight(world),
    ),
});

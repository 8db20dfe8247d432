import { dayOf } from './day';
import { FEET } from './mapGround';
import type { Row } from './tables';

export const ACTIVITY = { QUIZ: 1, RAID: 2, PICKING: 3 } as const;

/** How long before its start an activity shows on the family's map, and the quiz lets players in. Seconds. */
export const ANNOUNCED = 1800;
export const JOIN_WINDOW = 600;

export const QUIZ_SEAT = { PLAYING: 1, WATCHING: 2, OVER: 3 } as const;
export const QUIZ_RESULT = { WATCHED: 0, OUT: 1, STAYS: 2 } as const;
export const SIDE = { LEFT: 1, RIGHT: 2 } as const;

/** Side of the map for an answer. Players without an answer are on the right. */
export const sideOf = (answer: number) => (answer === SIDE.LEFT ? SIDE.LEFT : SIDE.RIGHT);

export const PICK = { DONE: 0, TAKEN: 1, ENOUGH: 2, OVER: 3 } as const;
/** Primary, advanced and rare. */
export const FRUITS = [2400001, 2400002, 2400003];

/** From the corner of a fruit's picture to its middle. */
const FRUIT_MIDDLE = 53;

/** Position of a figure whose feet are on a fruit. `x` and `y` are the position of the fruit. */
export const placeOverFruit = ({ x, y }: { x: number; y: number }) => ({
  x: x + FRUIT_MIDDLE,
  y: y + FRUIT_MIDDLE - FEET,
});

/** Their rewards come in five tiers, one with each of the garden's first levels. */
const TIERS = 5;

/** What an activity of the first tier pays, in that of the garden's level: a fifth more with each. A gift stays one. */
export function inTier(amount: number, gardenLevel: number): number {
  const tier = Math.min(Math.max(1, gardenLevel), TIERS);
  return Math.floor((amount * (TIERS - 1 + tier)) / TIERS);
}

export type Weekday = Row<'familyActivity'>;

/** What opens on the local day of that second, and at which second. */
export function openingsOn(week: readonly Weekday[], second: number): { kind: number; time: number }[] {
  const date = new Date(second * 1000);
  const today = week.find((row) => row.week === (date.getDay() || 7));
  return (today?.activity ?? []).map((kind, index) => {
    const [hours, minutes, seconds] = today!.openTime[index].split(':').map(Number);
    return { kind, time: new Date(date).setHours(hours, minutes, seconds, 0) / 1000 };
  });
}

export const isSameDay = (a: number, b: number) => dayOf(a) === dayOf(b);

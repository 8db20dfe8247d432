import { dayOf } from './day';
import { FEET } from './mapGround';
import type { Row } from './tables';

export const ACTIVITY = { QUIZ: 1, RAID: 2, PICKING: 3 } as const;

/** Number of seconds before its start at which the family's map announces an activity. */
export const ANNOUNCED = 1800;
/** Number of seconds before its start at which players can enter the quiz. */
export const JOIN_WINDOW = 600;

export const QUIZ_SEAT = { PLAYING: 1, WATCHING: 2, OVER: 3 } as const;
export const QUIZ_RESULT = { WATCHED: 0, OUT: 1, STAYS: 2 } as const;
export const SIDE = { LEFT: 1, RIGHT: 2 } as const;

/**
 * Returns the side of the map on which players with this answer stand. Players without an answer stand on the right.
 */
export const sideOf = (answer: number) => (answer === SIDE.LEFT ? SIDE.LEFT : SIDE.RIGHT);

/**
 * Results of an attempt to pick a fruit. `TAKEN`: another player was faster. `ENOUGH`: the player has reached the limit
 * for such fruits.
 */
export const PICK = { DONE: 0, TAKEN: 1, ENOUGH: 2, OVER: 3 } as const;
/** Item ids of the fruits, from the lowest to the highest grade: primary, advanced, special. */
export const FRUITS = [2400001, 2400002, 2400003];

/** Distance in pixels from the left and top edges of a fruit's picture to its middle. */
const FRUIT_MIDDLE = 53;

/** Position of a figure whose feet are on a fruit. `x` and `y` are the position of the fruit. */
export const placeOverFruit = ({ x, y }: { x: number; y: number }) => ({
  x: x + FRUIT_MIDDLE,
  y: y + FRUIT_MIDDLE - FEET,
});

/** Level of the family's garden at which rewards of activities stop growing. */
const TIERS = 5;

/**
 * Returns the amount of a reward at the level of the family's garden. `amount` is the amount at level 1. Each further
 * level adds a fifth of it. The result is rounded down, so a single item stays a single item.
 */
export function inTier(amount: number, gardenLevel: number): number {
  const tier = Math.min(Math.max(1, gardenLevel), TIERS);
  return Math.floor((amount * (TIERS - 1 + tier)) / TIERS);
}

export type Weekday = Row<'familyActivity'>;

/**
 * Returns the activities on the local day that contains `second`. `time` is the start of an activity in Unix seconds.
 */
export function openingsOn(week: readonly Weekday[], second: number): { kind: number; time: number }[] {
  const date = new Date(second * 1000);
  const today = week.find((row) => row.week === (date.getDay() || 7));
  return (today?.activity ?? []).map((kind, index) => {
    const [hours, minutes, seconds] = today!.openTime[index].split(':').map(Number);
    return { kind, time: new Date(date).setHours(hours, minutes, seconds, 0) / 1000 };
  });
}

export const isSameDay = (a: number, b: number) => dayOf(a) === dayOf(b);

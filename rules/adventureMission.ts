import type { Triple } from './Pair';
import type { Row } from './tables';

/** What an exploration brings and costs. */

/** {item, amount an hour, the team's power from which it is found} */
export type RewardRow = Triple;

export type ExploreMap = Row<'exploreBase'>;

export const NARRATED = 2;
export const ANY_ELEMENT = 0;
export const PLACES = 3;
export const HOURS = { least: 1, most: 8 } as const;
export const EXPLORE_OPT = { GIVE_UP: 0, FINISH_NOW: 1 } as const;
/** The red point of finds that wait to be claimed. */
export const FINDS_WAIT = 301;
/** Number of explorations after which the player gets a second team. */
export const EXPLORER_RUNS = 3;
/** Limit on the finds in one log entry. The screen has no room for more. */
export const MOST_FINDS = 7;

const BEST_RATIO = 2;

/** Nothing below the row's threshold; from there on it grows with the power, up to twice the amount. */
export function yieldOf({ v2: perHour, v3: threshold }: RewardRow, power: number, hours: number): number {
  if (power < threshold) return 0;
  return Math.floor((perHour * hours * Math.min(power, BEST_RATIO * threshold)) / threshold);
}

/** A leaf for every minute begun. */
export const finishCost = (secondsLeft: number): number => Math.ceil(secondsLeft / 60);

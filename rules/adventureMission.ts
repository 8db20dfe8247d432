import type { Triple } from './Pair';
import type { Row } from './tables';

/** Rewards and costs of explorations. */

/** {item id, amount per hour, power that the team needs to find the item} */
export type RewardRow = Triple;

export type ExploreMap = Row<'exploreBase'>;

/** Value of `dialogueType` for texts in the log that no role speaks. */
export const NARRATED = 2;
/** Value of `classRequire` for a place that is open to roles of every element. */
export const ANY_ELEMENT = 0;
/** Maximum number of roles in a team. */
export const PLACES = 3;
export const HOURS = { least: 1, most: 8 } as const;
export const EXPLORE_OPT = { GIVE_UP: 0, FINISH_NOW: 1 } as const;
/** Id of the red point for finished explorations whose finds can be claimed. */
export const FINDS_WAIT = 301;
/** Number of explorations after which the player gets a second team. */
export const EXPLORER_RUNS = 3;
/** Maximum number of finds in the log of one exploration. The screen has no room for more. */
export const MOST_FINDS = 7;

const BEST_RATIO = 2;

/**
 * Returns how many of an item a team finds. Below the required power, this is 0. Above it, the amount grows with the
 * power, up to twice the amount in the table.
 */
export function yieldOf({ v2: perHour, v3: threshold }: RewardRow, power: number, hours: number): number {
  if (power < threshold) return 0;
  return Math.floor((perHour * hours * Math.min(power, BEST_RATIO * threshold)) / threshold);
}

/** Returns the price in leaves to finish an exploration at once: one leaf for each minute left, rounded up. */
export const finishCost = (secondsLeft: number): number => Math.ceil(secondsLeft / 60);

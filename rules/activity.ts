import { DAY } from './day';
import type { Pair } from './Pair';

/** Activities in the welfare window, by their ids in the table `eventControl`. */
export const ACTIVITY = { SIGN_IN: 1, LEVELS: 2, CHALLENGE: 3, GROW_PLAN: 4, STAMINA: 6 } as const;
/** Ids of the red points for these activities. */
export const RED_POINT = {
  SIGN_IN: 3301,
  LEVELS: 3302,
  STAMINA: 3303,
  CHALLENGE: 3304,
  GROW_PLAN: 3305,
} as const;

// ---- sign-in

/**
 * Numbers of sign-ins in a month that give an extra reward, each with the column of `global` that lists the reward.
 */
export const MILESTONE_COLUMNS = {
  7: 'sevenDaysSign',
  15: 'fifteenDaysSign',
  25: 'twentyfiveDaysSign',
} as const;
export type Milestone = keyof typeof MILESTONE_COLUMNS;
export const SPECIAL_DAY = Object.keys(MILESTONE_COLUMNS).map(Number) as Milestone[];

/** Price in leaves to sign in for a missed day. `paid` is the number of days already bought this month. */
export function makeUpPrice(
  { retroactive, signAdd }: { retroactive: Pair; signAdd: Pair },
  paid: number,
): number {
  return Math.min(retroactive.v2 + signAdd.v1 * paid, signAdd.v2);
}

// ---- stamina

/** States of a gift of free stamina. */
export const CLAIM = { OPEN: 0, TAKEN: 1, MISSED: 2, NOT_YET: 3 } as const;
/** Price in leaves to claim the free stamina of a time window that is over. */
export const LATE_CLAIM_PRICE = 10;

/** Start and end of each window in a setting such as "12:00_15:00/18:00_21:00". */
export const staminaWindows = (setting: string): string[][] =>
  setting.split('/').map((window) => window.split('_'));

/** Returns the Unix time, in seconds, of a time of day such as "12:00". The day is the local day of `now`. */
export function todayAt(time: string, now: number): number {
  const [hours, minutes] = time.split(':').map(Number);
  return new Date(now * 1000).setHours(hours, minutes, 0, 0) / 1000;
}

/**
 * Returns a value of `CLAIM` for each time window for free stamina. `taken` has one bit for each claimed window. The
 * start and the end time belong to the window.
 */
export function windowClaims(setting: string, taken: number, now: number): number[] {
  return staminaWindows(setting).map(([start, end], index) => {
    if (now < todayAt(start, now)) return CLAIM.NOT_YET;
    if (taken & (1 << index)) return CLAIM.TAKEN;
    return now <= todayAt(end, now) ? CLAIM.OPEN : CLAIM.MISSED;
  });
}

// ---- levels

/**
 * Kinds of level rewards: for all players, and for owners of a season or year card. They are bits, because one request
 * can claim both.
 */
export const LEVEL_REWARD = { NORMAL: 1, CARD: 2 } as const;

/** Product id of the growth plan. */
export const GROW_PLAN_PRODUCT = 13;

// ---- the seven-day challenge

export const CHALLENGE_DAYS = 7;

/** Returns the current day of the challenge, from 0 to 6. A new day begins one second after each full 24 hours. */
export function challengeDay(startTime: number, now: number): number {
  return Math.min(Math.max(Math.ceil((now - startTime) / DAY) - 1, 0), CHALLENGE_DAYS - 1);
}

/**
 * Returns the times at which progress stops counting, and at which rewards can no longer be claimed. The pair contains
 * two days, counted from 1. Each time is the start of its day.
 */
export function challengeEnds(startTime: number, { v1, v2 }: Pair) {
  return { progress: startTime + (v1 - 1) * DAY, rewards: startTime + (v2 - 1) * DAY };
}

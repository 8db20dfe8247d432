import { isDuringTime } from './eventWindow';

/** Recharge activities. The column `type` of `rechargeActivity` contains them. */
export const ACTIVITY = { SINGLE: 1, SEQUENCE: 2, SPEND: 3, RECHARGE: 4 } as const;
export type Activity = (typeof ACTIVITY)[keyof typeof ACTIVITY];
export const ACTIVITIES = Object.values(ACTIVITY);

/** Yuan that the player must pay on a day, so that the day counts for the activity `SEQUENCE`. */
export const DAILY_PAYMENT = 30;

/** Conditions for taking part in each activity: the player's level, and the yuan paid in the current fortnight. */
export const GATES = {
  [ACTIVITY.SINGLE]: { level: 0, paid: 0 },
  [ACTIVITY.SEQUENCE]: { level: 15, paid: 30 },
  [ACTIVITY.SPEND]: { level: 8, paid: 0 },
  [ACTIVITY.RECHARGE]: { level: 20, paid: 100 },
};

/**
 * Id of the red point for the button that opens these activities. This number plus the number of an activity is the id
 * of the activity's own red point.
 */
const RED_POINT = 5301;
export const redPointOf = (activity: number): number => RED_POINT + activity;

type Steps = readonly { openDate: string; closeDate: string }[];

/** Whether an activity is running now. The dates of its first step count for all steps. */
export const isRunning = ([first]: Steps, now: number): boolean =>
  first !== undefined && isDuringTime(first.openDate, first.closeDate, now);

export function isOffered(
  activity: Activity,
  steps: Steps,
  { now, level, paid }: { now: number; level: number; paid: number },
): boolean {
  const gate = GATES[activity];
  return isRunning(steps, now) && level >= gate.level && paid >= gate.paid;
}

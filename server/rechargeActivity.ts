/*
 * Counts what a player pays and spends in a fortnight, and gives the rewards of the activities
 * that build on these counts. Player actions arrive in `start`, which raises the totals and lights
 * red points, while the handlers and red point rules judge steps against the same totals. They are
 * read through `totalsOf`, which first begins a new fortnight or day if one is due. A claimed step
 * is a bit at its place in the activity's list, so reordering the table's rows would mix up stored
 * claims.
 */
import { dayOf } from '#rules/day';
import { secondsOfText, textOfSeconds } from '#rules/eventWindow';
import { HEART_PETALS, LEAVES } from '#rules/item';
import {
  ACTIVITIES,
  ACTIVITY,
  type Activity,
  DAILY_PAYMENT,
  isOffered,
  redPointOf,
} from '#rules/rechargeActivity';
import type { Row } from '#rules/tables';
import { levelOf } from './account';
import { feature } from './core/feature';
import { serveTable } from './core/files';
import { GameError } from './core/GameError';
import { table } from './core/tables';
import { type Player, playerData, resetEachPeriod, type World } from './core/World';
import { fortnightOf } from './eventWindow';
import { give } from './item';
import { NO_REWARD, rewardsOf } from './offers/rewards';
import { pushRedPoint, redPoint } from './redPoint';

export type Step = Row<'rechargeActivity'>;

/**
 * The day count starts at 1 because the sequence rule compares it with `packageID`, which serves
 * as the day number of a step.
 */
const nothingYet = () => ({
  singlePayMaxCnt: 0,
  singlePayStatus: 0,
  sequencePayCurDay: 1,
  dailySequencePayCnt: 0,
  sequencePayStatus: 0,
  accumulateCostCnt: 0,
  accumulateCostStatus: 0,
  accumulatePayCnt: 0,
  accumulatePayStatus: 0,
});
type Totals = ReturnType<typeof nothingYet>;

interface Rule {
  /** Field that marks the claimed steps, with one bit for each step in the order of the activity. */
  claimed: keyof Totals;
  isReached(totals: Totals, step: Step): boolean;
}

const RULES: Record<Activity, Rule> = {
  [ACTIVITY.SINGLE]: {
    claimed: 'singlePayStatus',
    // Payments are not added up here: two payments of 30 do not reach a cost of 60.
    isReached: ({ singlePayMaxCnt }, { cost }) => singlePayMaxCnt >= cost,
  },
  [ACTIVITY.SEQUENCE]: {
    claimed: 'sequencePayStatus',
    // With `sequencePayCurDay` 3, days 1 and 2 are reached whatever was paid today, day 3 needs
    // payments of `DAILY_PAYMENT` today, and day 4 has to wait.
    isReached: ({ sequencePayCurDay: today, dailySequencePayCnt: paid }, { packageID: day }) =>
      day < today || (day === today && paid >= DAILY_PAYMENT),
  },
  [ACTIVITY.SPEND]: {
    claimed: 'accumulateCostStatus',
    isReached: ({ accumulateCostCnt }, { cost }) => accumulateCostCnt >= cost,
  },
  [ACTIVITY.RECHARGE]: {
    claimed: 'accumulatePayStatus',
    isReached: ({ accumulatePayCnt }, { cost }) => accumulatePayCnt >= cost,
  },
};

const records = playerData('rechargeActivity', () => ({
  fortnight: 0,
  day: 0,
  totals: nothingYet(),
  paidInPetals: [] as number[],
  before: null as object | null,
}));

/**
 * Returns the player's totals, which start again each fortnight. `sequencePayCurDay` only rises after a day on which
 * the player paid at least `DAILY_PAYMENT`.
 */
function totalsOf(world: World, player: Player): Totals {
  // The fortnight comes before the day: fresh totals have nothing paid today, so a day change at
  // the same moment leaves the day count at 1.
  const record = resetEachPeriod(records(player), 'fortnight', fortnightOf(world).number, () => ({
    totals: nothingYet(),
    paidInPetals: [],
  }));
  const day = dayOf(world.clock.now);
  const { totals } = record;
  if (record.day !== day) {
    // Runs on the first call of a later day and adds at most 1. A player who paid enough on day 1
    // and returns three days later is on day 2, so missed days cost no progress.
    if (totals.dailySequencePayCnt >= DAILY_PAYMENT) totals.sequencePayCurDay++;
    totals.dailySequencePayCnt = 0;
    record.day = day;
  }
  return totals;
}

/**
 * All steps, with their dates moved to the present fortnight. Steps whose end is not after their start are closed for
 * good, and keep their dates.
 */
function presentSteps(world: World): Step[] {
  const { start, end } = fortnightOf(world);
  const window = { openDate: textOfSeconds(start), closeDate: textOfSeconds(end) };
  return [...table('rechargeActivity').values()].map((step) =>
    secondsOfText(step.openDate) < secondsOfText(step.closeDate) ? { ...step, ...window } : step,
  );
}

/** The activity's steps, or none if the player cannot see the activity. */
function offeredSteps(world: World, player: Player, activity: Activity): Step[] {
  const steps = presentSteps(world).filter(({ type }) => type === activity);
  const paid = totalsOf(world, player).accumulatePayCnt;
  return isOffered(activity, steps, { now: world.clock.now, level: levelOf(player), paid }) ? steps : [];
}

function hasReward(world: World, player: Player, activity: Activity): boolean {
  const totals = totalsOf(world, player);
  const { claimed, isReached } = RULES[activity];
  // Claimed bits of 5 (binary 101) mean that places 0 and 2 are taken, so here only other reached
  // steps count.
  return offeredSteps(world, player, activity).some(
    (step, place) => isReached(totals, step) && !(totals[claimed] & (1 << place)),
  );
}

/** Lights the red points of activities that have a reward to claim. */
function lightRedPoints(world: World, player: Player, activities: Activity[] = ACTIVITIES): void {
  // This only turns points on. `pushRedPoint` asks `hasReward` again before the commit, so a
  // reward claimed in the meantime is not announced.
  for (const activity of activities)
    if (hasReward(world, player, activity)) pushRedPoint(world, player, redPointOf(activity));
}

function countPayment(world: World, player: Player, yuan: number): void {
  const totals = totalsOf(world, player);
  totals.singlePayMaxCnt = Math.max(totals.singlePayMaxCnt, yuan);
  totals.dailySequencePayCnt += yuan;
  totals.accumulatePayCnt += yuan;
  // Must follow the sums, because both reaching a step and seeing an activity can depend on them.
  lightRedPoints(world, player);
}

function countSpending(world: World, player: Player, leaves: number): void {
  totalsOf(world, player).accumulateCostCnt += leaves;
  lightRedPoints(world, player, [ACTIVITY.SPEND]);
}

serveTable('rechargeActivity', presentSteps);
for (const activity of ACTIVITIES)
  redPoint(redPointOf(activity), (world, player) => hasReward(world, player, activity));

/** Rewards for paying money and for spending the currency `LEAVES` within a fortnight. */
export default feature({
  handlers: {
    get_activity_gift_bag_info(world, player) {
      // Update red points that may still be lit from the last fortnight.
      for (const activity of ACTIVITIES) pushRedPoint(world, player, redPointOf(activity));
      // `totalsOf` runs before `paidInPetals` is read, so that a list from an earlier fortnight is
      // not sent.
      return { ...totalsOf(world, player), paidInPetals: records(player).paidInPetals };
    },
    get_activity_gift_pay_reward(world, player, { type, giftId }) {
      const activity = ACTIVITIES.find((each) => each === type);
      const steps = activity ? offeredSteps(world, player, activity) : [];
      if (!activity || steps.length === 0) throw new GameError(NO_REWARD.CLOSED);
      const place = steps.findIndex(({ packageID }) => packageID === giftId);
      if (place < 0) throw new GameError(NO_REWARD.UNKNOWN);
      const totals = totalsOf(world, player);
      const { claimed, isReached } = RULES[activity];
      if (totals[claimed] & (1 << place)) throw new GameError(NO_REWARD.CLAIMED);
      if (!isReached(totals, steps[place])) throw new GameError(NO_REWARD.NOT_REACHED);

      // Claiming place 2 when the bits are 1 gives 1 | 4 = 5. The number stays non-negative for up
      // to 31 steps in an activity.
      totals[claimed] |= 1 << place;
      const item = give(world, player, rewardsOf(player, steps[place]));
      // Looks at the items really given, not at the table row, and stores the step's `id`, not the
      // `packageID` that the request names.
      if (item.some(({ id }) => id === HEART_PETALS)) records(player).paidInPetals.push(steps[place].id);
      return { item };
    },
  },
  start(world) {
    // A new level counts too, because `isOffered` depends on it: an activity may appear when some
    // of its steps are already reached.
    world.onPlayerAction(({ player, kind, target, count }) => {
      if (kind === 'pay') countPayment(world, player, count);
      else if (kind === 'spend' && target === LEAVES) countSpending(world, player, count);
      else if (kind === 'level') lightRedPoints(world, player);
    });
  },
});

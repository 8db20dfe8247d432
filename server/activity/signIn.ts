/*
 * Handles the monthly sign-in: one sign-in a day, paid make-ups for missed days, and milestone
 * rewards for the number of sign-ins. Progress is a plain count for the month, not a list of
 * dates, and comparing it with today's date tells how many days are still open. `thisMonth` starts
 * the counters afresh in a new month, so the code reads them through it, while `lastDay` stands
 * apart and runs across months.
 */
import {
  ACTIVITY,
  MILESTONE_COLUMNS,
  type Milestone,
  makeUpPrice,
  RED_POINT,
  SPECIAL_DAY,
} from '#rules/activity';
import { dayOf } from '#rules/day';
import { LEAVES } from '#rules/item';
import { bySex } from '../account';
import { handlers } from '../core/feature';
import { GameError, REFUSED } from '../core/GameError';
import { row } from '../core/tables';
import { type Player, playerData, resetEachPeriod, type World } from '../core/World';
import { checkEventOn, isEventOn } from '../eventWindow';
import { petCard } from '../flowerPet';
import { count, give, type Item, take, toItems } from '../item';
import { redPoint } from '../redPoint';

const newMonth = () => ({
  /** Sign-ins this month, including missed days that were made up for later. */
  count: 0,
  paidInLeaves: 0,
  milestones: [] as number[],
  paidInPetals: [] as number[],
});

const signIns = playerData('signIn', () => ({
  month: 0,
  lastDay: 0,
  ...newMonth(),
  before: null as object | null,
}));

const today = (world: World) => new Date(world.clock.now * 1000);

function thisMonth(world: World, player: Player) {
  // Numbers months without a break at New Year: December 2031 is 24383 and January 2032 is 24384.
  const month = today(world).getFullYear() * 12 + today(world).getMonth();
  return resetEachPeriod(signIns(player), 'month', month, newMonth);
}

const hasSigned = (world: World, player: Player) => signIns(player).lastDay === dayOf(world.clock.now);

/** Returns how many days of this month, up to and including today, have no sign-in yet. */
const openDays = (world: World, player: Player) =>
  Math.max(0, today(world).getDate() - thisMonth(world, player).count);

function dueMilestones(world: World, player: Player): number[] {
  const kept = thisMonth(world, player);
  return SPECIAL_DAY.filter((days) => days <= kept.count && !kept.milestones.includes(days));
}

/** Gives the reward for the next sign-in. It depends on the number of sign-ins this month, not on the date. */
function takeNextDay(world: World, player: Player): Item[] {
  const kept = thisMonth(world, player);
  const day = ++kept.count;
  // The row key is the month times 100 plus the sign-in number, so the seventh in July reads row
  // 707. Callers must check `openDays` first, which keeps the number from passing today's date.
  const { femaleAward, maleAward, double } = row('signin', (today(world).getMonth() + 1) * 100 + day)!;
  const { v1: id, v2: cnt } = bySex(player, femaleAward, maleAward);
  const isDoubled = double === 1 && petCard(world, player) > 0;
  const items = give(world, player, [{ id, cnt: isDoubled ? cnt * 2 : cnt }]);
  // `give` returns what the player really got. If the day's item is not among it, the player
  // already owned the clothes and got heart petals instead.
  if (items.every((item) => item.id !== id)) kept.paidInPetals.push(day);
  world.emitAction(player, 'sign in');
  return items;
}

function payForMakeUp(world: World, player: Player): void {
  const prices = row('global', 1)!;
  const card = prices.retroactive.v1;
  const kept = thisMonth(world, player);
  if (count(player, card) > 0) {
    take(world, player, [{ id: card, cnt: 1 }]);
  } else {
    // The price follows from the number of earlier payments in leaves. A day paid by card leaves
    // that number alone, so after 80 leaves and then a card the next price is 90.
    take(world, player, [{ id: LEAVES, cnt: makeUpPrice(prices, kept.paidInLeaves) }]);
    kept.paidInLeaves++;
  }
}

redPoint(
  RED_POINT.SIGN_IN,
  (world, player) =>
    isEventOn(ACTIVITY.SIGN_IN) && (!hasSigned(world, player) || dueMilestones(world, player).length > 0),
);

export const signInHandlers = handlers({
  get_sign_in_reward_status(world, player) {
    const kept = thisMonth(world, player);
    return {
      signed: Number(hasSigned(world, player)),
      hasSignedDays: kept.count,
      canSignInDays: openDays(world, player),
      coinAdd: kept.paidInLeaves,
      daysSign: [...kept.milestones],
      paidInPetals: [...kept.paidInPetals],
    };
  },
  user_sign_in(world, player) {
    checkEventOn(ACTIVITY.SIGN_IN);
    if (hasSigned(world, player) || openDays(world, player) === 0)
      throw new GameError(REFUSED.AS_TOLD, '今天已经签到过了');
    signIns(player).lastDay = dayOf(world.clock.now);
    return { rewardInfo: takeNextDay(world, player) };
  },
  user_add_sign(world, player) {
    checkEventOn(ACTIVITY.SIGN_IN);
    // Today must come first: make-ups raise the same count, and enough of them would use up the
    // open day that today's sign-in needs.
    if (!hasSigned(world, player)) throw new GameError(REFUSED.AS_TOLD, '请先完成今天的签到');
    if (openDays(world, player) === 0) throw new GameError(REFUSED.AS_TOLD, '没有可以补签的日子了');
    // Payment comes first, so a player who cannot pay gets no reward and the count stays as it is.
    payForMakeUp(world, player);
    return { rewardInfo: takeNextDay(world, player), coinAdd: thisMonth(world, player).paidInLeaves };
  },
  get_user_days_sign_reward(world, player, { days }) {
    checkEventOn(ACTIVITY.SIGN_IN);
    const { milestones } = thisMonth(world, player);
    if (milestones.includes(days)) throw new GameError(REFUSED.AS_TOLD, '奖励已经领取过了');
    // This also refuses numbers that are not milestones, so the column lookup below only meets
    // known ones.
    if (!dueMilestones(world, player).includes(days)) throw new GameError(REFUSED.AS_TOLD, '签到天数还不够');
    milestones.push(days);
    return {
      rewardInfo: give(world, player, toItems(row('global', 1)![MILESTONE_COLUMNS[days as Milestone]])),
    };
  },
});

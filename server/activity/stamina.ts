/*
 * Gives a player free stamina once a day and once in each time window, and sells missed windows
 * for leaves. The day's claims live in one record: a state for the daily gift and a bit mask for
 * the windows. The red point and the window claims derive each window's state from that mask, the
 * configured times and the clock, so a claim only has to set its bit.
 */
import { ACTIVITY, CLAIM, LATE_CLAIM_PRICE, RED_POINT, windowClaims } from '#rules/activity';
import { LEAVES } from '#rules/item';
import { handlers } from '../core/feature';
import { GameError, REFUSED } from '../core/GameError';
import { type Pair, row } from '../core/tables';
import { dailyData, type Player, type World } from '../core/World';
import { checkEventOn, isEventOn } from '../eventWindow';
import { give, take, toItems } from '../item';
import { redPoint } from '../redPoint';

const settings = () => row('global', 1)!;

const claims = dailyData('staminaClaims', () => ({
  daily: CLAIM.OPEN as number,
  /** The time windows whose free stamina the player has claimed today, as one bit for each. */
  windows: 0,
}));

const windowsOf = (world: World, player: Player) =>
  windowClaims(settings().RewardTime, claims.readOnly(world, player).windows, world.clock.now);

function takeFree(world: World, player: Player, reward: Pair) {
  const items = give(world, player, toItems([reward]));
  world.emitAction(player, 'claim stamina');
  return { items };
}

redPoint(
  RED_POINT.STAMINA,
  (world, player) =>
    isEventOn(ACTIVITY.STAMINA) &&
    [claims.readOnly(world, player).daily, ...windowsOf(world, player)].includes(CLAIM.OPEN),
);

export const staminaHandlers = handlers({
  get_daily_strength_status: (world, player) => ({ status: claims(world, player).daily }),
  get_strength_activity_status: (world, player) => ({ status: claims(world, player).windows }),
  get_daily_strength_reward(world, player) {
    checkEventOn(ACTIVITY.STAMINA);
    const kept = claims(world, player);
    if (kept.daily === CLAIM.TAKEN) throw new GameError(REFUSED.AS_TOLD, '今天已经领取过了');
    kept.daily = CLAIM.TAKEN;
    return takeFree(world, player, settings().AddRewardNum);
  },
  get_strength_activity_reward(world, player) {
    checkEventOn(ACTIVITY.STAMINA);
    // Picks the earliest open window, or gives -1 if none is open.
    const index = windowsOf(world, player).indexOf(CLAIM.OPEN);
    if (index < 0) throw new GameError(REFUSED.AS_TOLD, '现在没有可以领取的四叶草');
    // Window 0 sets bit 1 and window 2 sets bit 4; the bits of other windows stay.
    claims(world, player).windows |= 1 << index;
    return takeFree(world, player, settings().RewardNum);
  },
  replacement_strength_activity_reward(world, player, { type }) {
    checkEventOn(ACTIVITY.STAMINA);
    // `type` counts windows from 1. A number outside the list reads undefined and is refused here
    // too, so the shift below gets a real index.
    if (windowsOf(world, player)[type - 1] !== CLAIM.MISSED)
      throw new GameError(REFUSED.AS_TOLD, '这个时段不需要补领');
    // Paying comes before marking, so a payment that throws leaves the window unclaimed.
    take(world, player, [{ id: LEAVES, cnt: LATE_CLAIM_PRICE }]);
    claims(world, player).windows |= 1 << (type - 1);
    return { items: give(world, player, toItems([settings().RewardNum])) };
  },
});

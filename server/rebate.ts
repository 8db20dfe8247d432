import { dayOf } from '#rules/day';
import { FREE_DAYS, rowOfDay, SHOP_ID } from '#rules/rebate';
import { feature } from './core/feature';
import { GameError } from './core/GameError';
import { row } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { give } from './item';
import { NO_REWARD, rewardsOf } from './offers/rewards';

const rebate = playerData('rebate', () => ({
  /** Day of the purchase, or 0 before it. */
  boughtOn: 0,
  claimed: [] as number[],
}));

/** Days whose reward the player can claim now. Rewards do not expire. */
function dueDays(world: World, player: Player): number[] {
  const own = rebate(player);
  const today = dayOf(world.clock.now);
  // A purchase date in the future comes from a wrong system clock, so it is corrected.
  own.boughtOn = Math.min(own.boughtOn, today);
  const { boughtOn, claimed } = own;
  const daysSince = boughtOn > 0 ? today - boughtOn : 0;
  return FREE_DAYS.filter((day) => day <= daysSince && !claimed.includes(day));
}

const toBits = (days: number[]) => days.reduce((bits, day) => bits | (1 << (day - 1)), 0);

/**
 * Rewards for the two days after the purchase of the rebate pack. The reward on the day itself is the product's
 * `extra`.
 */
export default feature({
  handlers: {
    get_pay_back_reward_status: (world, player) => ({
      status: toBits(dueDays(world, player)),
      flag: toBits(rebate(player).claimed),
    }),
    get_pay_back_reward(world, player, { day }) {
      if (rebate(player).claimed.includes(day)) throw new GameError(NO_REWARD.CLAIMED);
      if (!dueDays(world, player).includes(day)) throw new GameError(NO_REWARD.NOT_REACHED);
      const rewards = row('rechargeRebate', rowOfDay(day))!;
      rebate(player).claimed.push(day);
      const showpiece = { id: rewards.showpiece, cnt: 1 };
      return { itms: give(world, player, [...rewardsOf(player, rewards), showpiece]) };
    },
  },
  start(world) {
    world.onPlayerAction(({ player, kind, target }) => {
      if (kind === 'pay' && target === SHOP_ID) rebate(player).boughtOn ||= dayOf(world.clock.now);
    });
  },
});

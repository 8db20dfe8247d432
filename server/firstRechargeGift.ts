/*
 * Keeps two flags for each player, paid and claimed, and gives a one-time gift when the first is
 * set and the second is not. A payment sets the first flag and pushes the red point, and the claim
 * handler sets the second.
 */
import { GIFT_WAITS } from '#rules/firstRechargeGift';
import { feature } from './core/feature';
import { GameError } from './core/GameError';
import { row } from './core/tables';
import { type Player, playerData } from './core/World';
import { familyOf } from './family/register';
import { give, toItems } from './item';
import { NO_REWARD, rewardsOf } from './offers/rewards';
import { pushRedPoint, redPoint } from './redPoint';

/**
 * The gift for the first recharge. `buyStatus` is 1 after the recharge, and `rewardStatus` after the gift was claimed.
 */
const gift = playerData('firstRecharge', () => ({ buyStatus: 0, rewardStatus: 0 }));

const isClaimable = (player: Player) => gift(player).buyStatus === 1 && gift(player).rewardStatus === 0;
redPoint(GIFT_WAITS, (_world, player) => isClaimable(player));

export default feature({
  handlers: {
    get_first_recharge_gift_info: (_world, player) => gift(player),
    get_first_recharge_gift(world, player) {
      // Tested first, because a claimed gift is not claimable either and would otherwise be
      // refused as not reached.
      if (gift(player).rewardStatus === 1) throw new GameError(NO_REWARD.CLAIMED);
      if (!isClaimable(player)) throw new GameError(NO_REWARD.NOT_REACHED);
      const contents = row('rechargeFirst', 1)!;
      // Membership is looked up at the moment of the claim, so joining a family later brings no
      // bonus.
      const bonus = familyOf(world, player) ? toItems(contents.familyBonus) : [];
      gift(player).rewardStatus = 1;
      return { item: give(world, player, [...rewardsOf(player, contents), ...bonus]) };
    },
  },
  start(world) {
    world.onPlayerAction(({ player, kind }) => {
      // Later payments stop here, so the red point is pushed only for the first.
      if (kind !== 'pay' || gift(player).buyStatus === 1) return;
      gift(player).buyStatus = 1;
      pushRedPoint(world, player, GIFT_WAITS);
    });
  },
});

/*
 * Pays a reward for each VIP level that the player has reached, and remembers the claimed levels
 * in the player's data. The same record decides the status string, the refusal of a second claim
 * and whether the red point is lit.
 */
import { VIP_EXPERIENCE } from '#rules/item';
import { REWARD_WAITS } from '#rules/moneyShop';
import { vipLevelOf } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import { type Player, playerData } from './core/World';
import { give, toItems } from './item';
import { pushRedPoint, redPoint } from './redPoint';

const vipRewards = playerData('vipRewards', () => ({ claimed: [] as number[] }));

const levels = () => [...table('vipReward').values()].map(({ level }) => level);
const isClaimed = (player: Player, level: number) => vipRewards(player).claimed.includes(level);

// Lit while at least one reached level is unclaimed. At level 3 with 2 and 3 claimed, level 1
// keeps it lit.
redPoint(REWARD_WAITS, (_world, player) =>
  levels().some((level) => level <= vipLevelOf(player) && !isClaimed(player, level)),
);

/** Rewards for VIP levels. Each can be claimed once. */
export default feature({
  handlers: {
    // One digit per level, with the table's first level at the right end, hence the `reverse`.
    get_vip_level_reward_status: (_world, player) => ({
      status: levels()
        .map((level) => (isClaimed(player, level) ? '1' : '0'))
        .reverse()
        .join(''),
    }),
    get_vip_level_reward(world, player, { vipLevel }) {
      const gift = row('vipReward', vipLevel);
      if (!gift || vipLevel > vipLevelOf(player)) throw new GameError(REFUSED.AS_TOLD, 'VIP等级不足');
      if (isClaimed(player, vipLevel)) throw new GameError(REFUSED.AS_TOLD, '奖励已领取了哦~');
      // Recorded before `give`, so anything that the gain sets off already sees this level as
      // claimed.
      vipRewards(player).claimed.push(vipLevel);
      return { rewardInfo: give(world, player, toItems(gift.reward)) };
    },
  },
  start(world) {
    world.onPlayerAction(({ player, kind, target }) => {
      if (kind === 'gain' && target === VIP_EXPERIENCE) pushRedPoint(world, player, REWARD_WAITS);
    });
  },
});

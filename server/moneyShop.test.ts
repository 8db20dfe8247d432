/*
 * Claims VIP rewards through the handlers and compares the refusals, the status string and the red
 * point after each stage of claiming.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { VIP_EXPERIENCE } from '#rules/item';
import { newcomer, refusal } from '../tests/inServer';
import { count, give } from './item';
import moneyShop from './moneyShop';
import { litPoints } from './redPoint';

const FIRST_SUIT = 2100075;
const REWARD_WAITS = 5001;

test('each level that was reached pays once, in any order', () => {
  const { world, player } = newcomer();
  const { get_vip_level_reward: claimReward, get_vip_level_reward_status: getStatus } = moneyShop.handlers!;
  const claim = (vipLevel: number) =>
    refusal(() => claimReward!(world, player, new pb.cs_get_vip_level_reward({ vipLevel })));
  const isLit = () => litPoints(world, player).includes(REWARD_WAITS);
  // Enough for level 3, but not for level 4.
  give(world, player, [{ id: VIP_EXPERIENCE, cnt: 100 }]);

  // 0 means that the claim succeeded. Level 0 has no reward, so it is refused like a level that is
  // too high.
  expect([0, 4, 3, 3, 2].map(claim)).toEqual(['VIP等级不足', 'VIP等级不足', 0, '奖励已领取了哦~', 0]);
  // Read from the right: level 1 is unclaimed, levels 2 and 3 are claimed.
  expect(getStatus!(world, player, new pb.cs_get_vip_level_reward_status())).toEqual({
    status: '000000000110',
  });
  expect([count(player, FIRST_SUIT), isLit()]).toEqual([1, true]);
  expect([claim(1), isLit()]).toEqual([0, false]);
});

/*
 * Redeems gift codes by calling the handler directly for two players, then checks both the answers
 * and the leaves received.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { LEAVES } from '#rules/item';
import { refusal, worldOf } from '../tests/inServer';
import giftCode from './giftCode';
import { count } from './item';

test('a gift code pays each player once, however it is spelled', () => {
  const world = worldOf([]);
  const [one, other] = [world.playerOrNew(1), world.playerOrNew(2)];
  const redeem = (passwd: string, player = one) =>
    refusal(() =>
      giftCode.handlers!.exchange_magic_passwd!(world, player, new pb.cs_exchange_magic_passwd({ passwd })),
    );
  // Order matters: 'huayuan' is upper-cased and stores batch 1, so 'HUAYUAN' finds it already
  // used.
  expect(['', '点击输入兑换码领取奖励', 'huayuan', 'HUAYUAN'].map((code) => redeem(code))).toEqual([
    1322001, 1322001, 0, 1322002,
  ]);
  expect(redeem('HUAYUAN', other)).toBe(0);
  expect([one, other].map((player) => count(player, LEAVES))).toEqual([60, 60]);
});

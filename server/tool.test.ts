/*
 * Calls the gift box handler directly on a fresh world and checks both its reply and the bag. The
 * first test covers boxes whose content depends on what the player owns already, the second a box
 * with fixed content that the bag no longer holds.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { HEART_PETALS } from '#rules/item';
import { newcomer, refusal, worldOf } from '../tests/inServer';
import { count, give } from './item';
import tool from './tool';

const BOX = 1900001;
const SUIT_BOX = 1923005;
const BEANS = 9900001;

test('suit boxes give their suit once, and heart petals for each further box', () => {
  const { world, player } = newcomer();
  give(world, player, [{ id: SUIT_BOX, cnt: 3 }]);
  const open = (num: number) =>
    tool.handlers!.use_gift_bag_item!(world, player, new pb.cs_use_gift_bag_item({ itemId: SUIT_BOX, num }))!
      .itemInfo!;
  // Two boxes ask for two of each piece. The reply lists the pieces first and the petals last, so
  // `pop` leaves just the pieces.
  const pieces = open(2);
  const petals = pieces.pop()!;
  expect(pieces.map(({ id }) => count(player, id))).toEqual(pieces.map(() => 1));
  expect(open(1)).toEqual([petals]);
  // Of three boxes, one gave the suit and two gave petals.
  expect(count(player, HEART_PETALS)).toBe(2 * petals.cnt!);
});

test('a gift box is opened once', () => {
  const world = worldOf([]);
  const player = world.playerOrNew(1);
  give(world, player, [{ id: BOX, cnt: 1 }]);
  const open = new pb.cs_use_gift_bag_item({ itemId: BOX, num: 1 });
  expect(tool.handlers!.use_gift_bag_item!(world, player, open)!.itemInfo).toHaveLength(3);
  // The box is gone, so `take` refuses before `give` runs and the beans stay at 500.
  expect(refusal(() => tool.handlers!.use_gift_bag_item!(world, player, open))).toBe(1201010);
  expect(count(player, BEANS)).toBe(500);
});

import { expect, test } from 'vitest';
import { pb } from '#pb';
import { refusal, worldOf } from '../tests/inServer';
import { count, give } from './item';
import tool from './tool';

const BOX = 1900001;
const BEANS = 9900001;

test('a gift box is opened once', () => {
  const world = worldOf([]);
  const player = world.playerOrNew(1);
  give(world, player, [{ id: BOX, cnt: 1 }]);
  const open = new pb.cs_use_gift_bag_item({ itemId: BOX, num: 1 });
  expect(tool.handlers!.use_gift_bag_item!(world, player, open)!.itemInfo).toHaveLength(3);
  expect(refusal(() => tool.handlers!.use_gift_bag_item!(world, player, open))).toBe(1201010);
  expect(count(player, BEANS)).toBe(500);
});

/*
 * Runs one player through a purchase, a refused purchase and two sales against the real price
 * tables. The steps build on each other: what is bought is then sold, and the beans from the first
 * sale are part of the last total.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { refusal, worldOf } from '../tests/inServer';
import { count, give } from './item';
import trade from './trade';

const BEANS = 9900001;
const LEAVES = 9900002;
const PETAL = 1300003;
const RARE_FLOWER = 1301001;

test('items are bought and sold at the listed prices', () => {
  const world = worldOf([]);
  const player = world.playerOrNew(1);
  const held = (...ids: number[]) => ids.map((id) => count(player, id));
  give(world, player, [{ id: LEAVES, cnt: 10 }]);
  const buy = new pb.cs_user_buy_item({ itemId: PETAL, itemCnt: 5 });
  trade.handlers!.user_buy_item!(world, player, buy);
  // The first purchase cost 2 leaves per petal, 10 in all, so nothing is left for a second one.
  expect(refusal(() => trade.handlers!.user_buy_item!(world, player, buy))).toBe(1201010);
  expect(held(LEAVES, PETAL)).toEqual([0, 5]);
  // The sale copies item and count from the purchase: 5 petals at 8 beans make 40.
  const sale = trade.handlers!.user_sell_item!(world, player, new pb.cs_user_sell_item(buy));
  expect([sale, count(player, BEANS)]).toEqual([{ itemId: BEANS, itemCnt: 40 }, 40]);

  // These levels are set after the petal sale, so they can only affect the price of the rare
  // flower.
  update(player.data, { scienceTree: { levels: { 4: 1, 11: 1 } } });
  const rare = { itemId: RARE_FLOWER, itemCnt: 1 };
  give(world, player, [{ id: RARE_FLOWER, cnt: 1 }]);
  trade.handlers!.user_sell_item!(world, player, new pb.cs_user_sell_item(rare));
  expect(count(player, BEANS)).toBe(40 + 24);
});

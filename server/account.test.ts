import { beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { refusal, worldOf } from '../tests/inServer';
import account, { levelOf } from './account';
import clothes from './clothes';
import type { Player, World } from './core/World';
import { count, give, take } from './item';
import role, { leadOf, roleLevel } from './role';
import tool from './tool';

const BEANS = 9900001;
const LEAVES = 9900002;
const STAMINA = 9900006;
const EXPERIENCE = 9900007;

let world: World;
let player: Player;
beforeEach(() => {
  world = worldOf([account, clothes, role]);
  player = world.playerOrNew(1);
});

const set = (id: number, cnt: number) => {
  take(world, player, [{ id, cnt: count(player, id) }]);
  give(world, player, [{ id, cnt }]);
};

test('experience raises the player, each level bringing stamina', () => {
  const levels: number[] = [];
  world.onDeed(({ kind, target, count: risen }) => kind === 'level' && levels.push(target, risen));
  const before = count(player, STAMINA);
  give(world, player, [{ id: EXPERIENCE, cnt: 1000 }]);
  expect(levels).toEqual([levelOf(player), levelOf(player) - 1]);
  expect(count(player, STAMINA) - before).toBe(10 * (levelOf(player) - 1));
  expect(roleLevel(player, leadOf(player))).toBe(levelOf(player));
});

test('boxes, sales and purchases change hands at the listed price', () => {
  const held = (...ids: number[]) => ids.map((id) => count(player, id));
  set(LEAVES, 10);
  set(BEANS, 0);
  const buy = new pb.cs_user_buy_item({ itemId: 1300003, itemCnt: 5 });
  const before = count(player, 1300003);
  account.handlers!.user_buy_item!(world, player, buy);
  expect(refusal(() => account.handlers!.user_buy_item!(world, player, buy))).toBe(1201002);
  expect(held(LEAVES, 1300003)).toEqual([0, before + 5]);
  const sale = account.handlers!.user_sell_item!(world, player, new pb.cs_user_sell_item(buy));
  expect([sale, count(player, BEANS)]).toEqual([{ itemId: BEANS, itemCnt: 40 }, 40]);
  player.data.scienceTree = { levels: { 4: 1, 11: 1 } };
  const rare = { itemId: 1301001, itemCnt: 1 };
  give(world, player, [{ id: rare.itemId, cnt: 1 }]);
  account.handlers!.user_sell_item!(world, player, new pb.cs_user_sell_item(rare));
  expect(count(player, BEANS)).toBe(40 + 24);
  const open = new pb.cs_use_gift_bag_item({ itemId: 1900001, num: 1 });
  expect(tool.handlers!.use_gift_bag_item!(world, player, open)!.itemInfo).toHaveLength(3);
  expect(refusal(() => tool.handlers!.use_gift_bag_item!(world, player, open))).toBe(1201002);
});

test('a man begins as one, and a player saved before a feature came gets its data', () => {
  const man = world.playerOrNew(2, { profile: { sex: 2 }, bags: { items: { [BEANS]: 7 } } });
  expect(leadOf(man).id).toBe(1400002);
  expect(count(man, 115034)).toBe(1);
  expect(count(man, BEANS)).toBeGreaterThan(7);
});

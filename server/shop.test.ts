/*
 * Sends shop requests for a new player and checks the price, the refusal code and the daily limit.
 * Each test starts in a world of its own with 1000 leaves and a gift of 1000 beans, so purchases
 * do not affect later tests.
 */
import { beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { refusal, worldOf } from '../tests/inServer';
import account from './account';
import type { Player, World } from './core/World';
import './home';
import { count, give } from './item';
import shop from './shop';

const BEANS = 9900001;
const LEAVES = 9900002;
const STAMINA = 9900006;
const SEED = 2000001;
const LATE_SEED = 2000011;
const HOUSE = 400001;
const BENCH = 300001;
const DAY = 86400;

let world: World;
let player: Player;
beforeEach(() => {
  world = worldOf([{ start: account.start }]);
  player = world.playerOrNew(1);
  give(world, player, [{ id: LEAVES, cnt: 1000 }]);
  give(world, player, [{ id: BEANS, cnt: 1000 }]);
});

/**
 * Returns 0 for a purchase that went through. `refusal` stands outside the transaction, so an
 * error passes through runTransaction before it is turned into a result.
 */
const buy = (id: number, num: number) =>
  refusal(() =>
    world.runTransaction(() =>
      shop.handlers!.shop_buy_item!(world, player, new pb.cs_shop_buy_item({ id, num })),
    ),
  );
const remain = (id: number) =>
  shop.handlers!.shop_get_item_info!(world, player, new pb.cs_shop_get_item_info({ id }))!.remain;

// A leaf buys 200 beans, so 600 beans cost 3 leaves. The last case would cost 1001 leaves, one
// more than the player has.
test.each([
  { name: 'beans, of which a leaf buys 200', id: BEANS, num: 600, leaves: 3, refused: 0 },
  { name: 'a part of a pack', id: BEANS, num: 100, leaves: 0, refused: 1201006 },
  { name: 'nothing', id: SEED, num: 0, leaves: 0, refused: 1201006 },
  { name: 'what the shop does not sell', id: 1900001, num: 1, leaves: 0, refused: 1204000 },
  { name: 'a seed of a later level', id: LATE_SEED, num: 1, leaves: 0, refused: 1101009 },
  { name: 'two of the same house', id: HOUSE, num: 2, leaves: 0, refused: 1201006 },
  { name: 'more than the player can pay', id: BEANS, num: 200200, leaves: 0, refused: 1201010 },
])('buying $name', ({ id, num, leaves, refused }) => {
  // Beans are already in stock before the purchase, so the test compares the difference.
  const before = count(player, id);
  expect(buy(id, num)).toBe(refused);
  expect(count(player, LEAVES)).toBe(1000 - leaves);
  expect(count(player, id) - before).toBe(refused ? 0 : num);
});

test('stamina is sold in two packs a day', () => {
  // A pack holds 20. Asking for 60 exceeds the two packs of the day and is refused as a whole,
  // without using up either of them.
  expect([buy(STAMINA, 60), buy(STAMINA, 20), remain(STAMINA)]).toEqual([1201008, 0, 1]);
  expect([buy(STAMINA, 40), buy(STAMINA, 20), buy(STAMINA, 20), remain(STAMINA)]).toEqual([
    1201008, 0, 1201008, 0,
  ]);
  world.clock.advance(DAY);
  // After a day both packs are back and can be bought together as 40. The seed reports -1 instead
  // of a number of packs.
  expect([remain(STAMINA), buy(STAMINA, 40), remain(SEED)]).toEqual([2, 0, -1]);
});

test('a purchase of too many items at once is refused, and costs nothing', () => {
  // With this many beans, the purchase should fail because of its size and not because of its
  // price.
  give(world, player, [{ id: BEANS, cnt: 1e9 }]);
  const before = count(player, BEANS);
  expect([buy(BENCH, 1e6), count(player, BEANS)]).toEqual([expect.stringMatching('分几次'), before]);
  expect([buy(BENCH, 99), count(player, BENCH)]).toEqual([0, 99]);
});

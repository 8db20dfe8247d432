/*
 * Tests the common shop through its request handlers: refusals, purchase limits, owned goods, sale
 * periods and prices. Each test starts with a fresh world and a player who has 10000 leaves, and
 * moves the world's clock where time matters. Purchases go through `buy`, which yields 0 on
 * success and otherwise the code or text of the refusal, so results can be compared directly.
 */
import { beforeEach, expect, onTestFinished, test } from 'vitest';
import { pb } from '#pb';
import { isInSale, priceOf } from '#rules/commonShop';
import { LEAVES } from '#rules/item';
import { POOL, REPEATED } from '#rules/prize';
import { newcomer, refusal } from '../tests/inServer';
import { profile } from './account';
import commonShop from './commonShop';
import { row, table, tableRows } from './core/tables';
import type { Player, World } from './core/World';
import { givePetCard } from './flowerPet';
import { count, give, take } from './item';
import role from './role';
import { draw } from './spirittree/draw';

const [DEW_PACK, DRESS_BOX, MENS_BOX, COOKIES, SPRITE] = [50001, 50002, 50003, 50005, 90001];
const [FAMILY_GOODS, UNLISTED, FOR_A_TIME] = [20001, 30001, 40001];
const NOT_SOLD = 1204000;
const DAY = 86400;

let world: World;
let player: Player;
beforeEach(() => {
  ({ world, player } = newcomer());
  // Fixed so that the men's box belongs to the other sex in the tests below.
  profile(player).sex = 1;
  give(world, player, [{ id: LEAVES, cnt: 10000 }]);
});

const goods = (id: number) => row('CommonShopData', id)!;
const buy = (id: number, num = 1) =>
  refusal(() =>
    commonShop.handlers!.common_shop_buy_item!(world, player, new pb.cs_common_shop_buy_item({ id, num })),
  );
const limits = () =>
  commonShop.handlers!.get_common_shop_limit_items!(
    world,
    player,
    new pb.cs_get_common_shop_limit_items({ tabs: [5] }),
  )!.limitList;

test.each([
  { name: 'nothing', id: COOKIES, num: 0, refused: 1201006 },
  { name: 'more than the limit', id: COOKIES, num: 6, refused: '商品已售罄~' },
  { name: "the other sex's suit", id: MENS_BOX, num: 1, refused: NOT_SOLD },
  { name: 'an item that no shop lists', id: UNLISTED, num: 1, refused: NOT_SOLD },
  { name: "a family's item without a family", id: FAMILY_GOODS, num: 1, refused: '商店1级上架' },
  { name: 'without the money', id: SPRITE, num: 1, refused: 1201010 },
])('buying $name changes nothing', ({ id, num, refused }) => {
  // Records both the money and the goods, so a refusal that had already taken or given something
  // would be noticed.
  const before = [count(player, goods(id).cost.v1), count(player, goods(id).itemId)];
  expect(buy(id, num)).toBe(refused);
  expect([count(player, goods(id).cost.v1), count(player, goods(id).itemId)]).toEqual(before);
});

test('a limit counts all purchases of a day, and starts again the next day', () => {
  // The limit is 5. After 3, another 3 would make 6 and is refused; the 2 that follow still fit,
  // which shows that a refused purchase does not use up the limit.
  expect([buy(COOKIES, 3), buy(COOKIES, 3), buy(COOKIES, 2)]).toEqual([0, '商品已售罄~', 0]);
  expect(limits()).toMatchObject([{ id: COOKIES, buyCnt: 5 }]);
  world.clock.advance(DAY);
  expect([limits(), buy(COOKIES, 5)]).toEqual([[], 0]);
});

test('only players with a season card can buy the cheaper dew', () => {
  const leaves = count(player, LEAVES);
  // Card 1 is not enough; the same purchase succeeds only after card 2 is given.
  givePetCard(world, player, 1);
  expect(buy(DEW_PACK)).toBe('当前Mossel等级不足');
  givePetCard(world, player, 2);
  // The array is evaluated from left to right, so the leaves are counted after the purchase.
  expect([buy(DEW_PACK), leaves - count(player, LEAVES)]).toEqual([0, 1344]);
});

test('an owned suit is not sold again in a later week, whether its box was opened or not', () => {
  const box = { id: goods(DRESS_BOX).itemId, cnt: 1 };
  expect(buy(DRESS_BOX)).toBe(0);
  // Moves past the week of the first purchase, so that the refusal comes from owning the suit and
  // not from a limit. The two have different texts.
  world.clock.advance(7 * DAY);
  expect(buy(DRESS_BOX)).toBe('已经拥有啦~');
  // Stands in for opening the box: the box goes, and the item named by its `value` comes.
  take(world, player, [box]);
  give(world, player, [{ id: row('itemBag', box.id)!.value, cnt: 1 }]);
  expect(buy(DRESS_BOX)).toBe('已经拥有啦~');
});

test('once a form is awakened, its sprite is not sold again, and a draw gives something else', () => {
  const { itemId, cost } = goods(SPRITE);
  // Pays for two sprites, so that lack of money cannot be the reason for the second refusal.
  give(world, player, [{ id: cost.v1, cnt: 2 * cost.v2 }]);
  expect(buy(SPRITE)).toBe(0);
  // Finds the form that is awakened with this sprite. Its role is given next, before the request
  // to awaken it.
  const { awakeID: awakenId, froleID } = tableRows('awakeBase').find((form) => form.needCurrency === itemId)!;
  give(world, player, [{ id: froleID, cnt: 1 }]);
  role.handlers!.role_awaken_update!(world, player, new pb.cs_role_awaken_update({ awakenId }));
  world.clock.advance(7 * DAY);
  expect(buy(SPRITE)).toBe('已经拥有啦~');
  // The count of 0 shows that awakening used up the bought sprite and that the draw did not add
  // another.
  expect([draw(world, player, POOL.TREE, itemId).flag, count(player, itemId)]).toEqual([REPEATED, 0]);
});

test('a sale runs from its first to its last second', () => {
  // Months count from 0, so these are December 25, 2019, 10:00:01 and January 24, 2020, 00:00:00
  // in local time. Unary plus gives milliseconds, hence the division.
  const [start, end] = [new Date(2019, 11, 25, 10, 0, 1), new Date(2020, 0, 24)].map((date) => +date / 1000);
  const times = [start - 1, start, end, end + 1];
  expect(times.map((now) => isInSale(goods(FOR_A_TIME), now))).toEqual([false, true, true, false]);

  // Adds cookies with the period of the sale, which the world's clock is outside of. Ordinary
  // cookies can be bought, so only the period can cause the refusal.
  table('CommonShopData').set('1', { ...goods(COOKIES), id: 1, timeLimit: goods(FOR_A_TIME).timeLimit });
  // Removes the extra row even if the test fails, so that it does not stay in the table for other
  // tests.
  onTestFinished(() => void table('CommonShopData').delete('1'));
  expect(buy(1)).toBe(NOT_SOLD);
});

test('a price is rounded down, but not because of a floating-point error', () => {
  const price = (v2: number, vipDiscount: number) =>
    priceOf({ ...goods(COOKIES), cost: { v1: LEAVES, v2 }, vipDiscount });
  // In floating point, 90 * 0.7 is 62.99999999999999, which plain rounding down would turn into
  // 62. By contrast, 15 * 0.5 is exactly 7.5 and does become 7.
  expect([price(90, 0.7), price(15, 0.5)]).toEqual([63, 7]);
});

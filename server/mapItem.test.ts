/*
 * Tests the care of flowers, the harvest, and the orders and speed-ups of workshops by calling the
 * handlers directly. Each test gets a new world and player, puts items on the home map, moves the
 * world's clock and compares stocks, replies and refusal codes. The items that `addItem` returns
 * are the ones that the handlers change, so the tests read progress from them. Many expectations
 * are arrays whose elements call handlers, so their order from left to right matters.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { pb } from '#pb';
import { ITEM_OPT, ON_MAP } from '#rules/map';
import { refusal, worldOf } from '../tests/inServer';
import account from './account';
import type { Player, World } from './core/World';
import { addItem, type HomeItem, home } from './gardens/homeData';
import { count, give, take } from './item';
import mapItem from './mapItem';

const LILY = 900001;
const LILY_PETAL = 1300001;
const TEA_HOUSE = 400001;
const TEA = 700001;
const LEAVES = 9900002;
const STAR_DUST = 1550001;
const { WATER, FERTILISE, WEED, HARVEST } = ITEM_OPT;

let world: World;
let player: Player;
/** The value that `Math.random` returns. With 0.99, no random event happens. */
let randomValue: number;
const notices: string[] = [];
beforeEach(() => {
  randomValue = 0.99;
  notices.length = 0;
  // The mock reads `randomValue` at each call, so a test can change the luck halfway by assigning
  // to it.
  vi.spyOn(Math, 'random').mockImplementation(() => randomValue);
  world = worldOf([{ start: account.start }], (_uid, notice) => {
    if (notice instanceof pb.sc_system_notify) notices.push(notice.desc);
  });
  player = world.playerOrNew(1, { home: {} });
});

const onMap = { whereIs: ON_MAP, row: 25, col: 30 };
/**
 * `beginTime` 0 means that growth has not begun. It begins once both needs are 0.
 */
const plant = () =>
  addItem(player, LILY, {
    ...onMap,
    flower: { beginTime: 0, weedStages: 2, needWater: 1, needFertillzer: 1 },
  });
/**
 * Sends a single task, so a refusal is thrown to the caller: `skipRefused` only hides refusals if
 * another task succeeds.
 */
const act = ({ getTime }: HomeItem, opt: number) => {
  const itemInfo = [new pb.mapItem({ getTime, opt })];
  return mapItem.handlers!.map_build_produce_opt!(
    world,
    player,
    new pb.cs_map_build_produce_opt({ itemInfo }),
  )!;
};

test('a flower grows once it has water and fertiliser, and is harvested once', () => {
  const flower = plant();
  expect(refusal(() => act(flower, HARVEST))).toBe(1101007);
  act(flower, WATER);
  // Time passes without effect here, because the flower still lacks fertiliser and `beginTime`
  // stays 0.
  world.clock.advance(1000);
  expect(refusal(() => act(flower, HARVEST))).toBe(1101007);
  act(flower, FERTILISE);
  world.clock.advance(60);
  // Weeding works only from stage `weedStages`, here 2, until the flower is ripe. 60 seconds after
  // the start, the flower is between the two.
  act(flower, WEED);
  expect(flower.flower!.weedStages).toBe(0);
  world.clock.advance(60);
  const { items, builds, rareItems } = act(flower, HARVEST);
  expect(items!.map(({ id, cnt }) => [id, cnt])).toEqual([
    [LILY_PETAL, 2],
    [9900007, 3],
  ]);
  expect([rareItems!.length, builds![0].whereIs, count(player, LILY_PETAL)]).toEqual([0, 0, 2]);
  expect(refusal(() => act(flower, HARVEST))).toBe(1101003);
  expect([count(player, LILY_PETAL), home(player).harvests[LILY]]).toEqual([2, 1]);
});

test('weeds reduce a harvest, and a rare flower can drop', () => {
  const flower = plant();
  act(flower, WATER);
  act(flower, FERTILISE);
  home(player).harvests[LILY] = 27300;
  world.clock.advance(120);
  randomValue = 0;
  const { items, rareItems } = act(flower, HARVEST);
  expect([items![0].cnt, rareItems![0].id]).toEqual([9, 1301001]);
});

test('a full warehouse keeps flowers and products where they are', () => {
  // 250 seconds at 100 seconds each make two finished teas and a third that is half done.
  const house = addItem(player, TEA_HOUSE, {
    ...onMap,
    workshop: { level: 1, total: 4, oneTime: 100, beginTime: world.clock.now - 250 },
  });
  // With 299 petals there is room for one more tea but not for two. The harvest of both is
  // therefore refused as a whole, while the request for one succeeds below.
  give(world, player, [{ id: LILY_PETAL, cnt: 299 }]);
  expect(refusal(() => act(house, HARVEST))).toBe(1203001);
  expect([house.workshop!.total, count(player, TEA)]).toEqual([4, 0]);

  const takeOne = new pb.cs_get_some_build_product({ getTime: house.getTime, num: 1 });
  randomValue = 0;
  const { rareItems } = mapItem.handlers!.get_some_build_product!(world, player, takeOne)!;
  randomValue = 0.99;
  expect([house.workshop!.total, count(player, TEA), rareItems!.length]).toEqual([3, 1, 4]);
  take(world, player, [{ id: LILY_PETAL, cnt: 100 }]);
  act(house, HARVEST);
  // The second tea is collected now. Another harvest is refused because the third tea has had only
  // 50 of its 100 seconds.
  expect([house.workshop!.total, count(player, TEA), refusal(() => act(house, HARVEST))]).toEqual([
    2, 2, 1101007,
  ]);
  // 50 + 150 seconds finish the last two teas.
  world.clock.advance(150);
  expect(
    mapItem.handlers!.one_click_get_output!(world, player, new pb.cs_one_click_get_output()),
  ).toMatchObject({
    items: [{ id: TEA, cnt: 2 }, {}],
  });
  // A refusal that is thrown to the caller does not cause a notice as well.
  expect(notices).toEqual([]);
});

test('products are collected as far as the warehouse has room, and a notice says that it is full', () => {
  // Both workshops finished long ago, since their products take one second each and began at time
  // 0.
  const [large, small] = [3, 1].map((total) =>
    addItem(player, TEA_HOUSE, { ...onMap, workshop: { level: 1, total, oneTime: 1, beginTime: 0 } }),
  );
  const collectAll = () =>
    mapItem.handlers!.one_click_get_output!(world, player, new pb.cs_one_click_get_output())!;
  give(world, player, [{ id: LILY_PETAL, cnt: 298 }]);
  // The three teas of the large workshop do not fit beside 298 petals and are not split up, so it
  // is skipped. The single tea of the small one fits.
  expect(collectAll().builds!.map(({ getTime }) => getTime)).toEqual([small.getTime]);
  expect([large.workshop!.total, count(player, TEA), notices]).toEqual([3, 1, ['材料仓库满了']]);
  // Only the large workshop is left. As nothing succeeds this time, the refusal is thrown instead
  // of sent as a notice.
  expect(refusal(collectAll)).toBe(1203001);
});

test('an order is paid with materials, and with leaves for those that are missing', () => {
  const house = addItem(player, TEA_HOUSE, onMap);
  const order = (addNum: number, leaves?: number) => {
    const request = new pb.cs_add_product_in_build({ getTime: house.getTime, addNum, leaves });
    return refusal(() => mapItem.handlers!.add_product_in_build!(world, player, request));
  };
  give(world, player, [
    { id: LILY_PETAL, cnt: 3 },
    { id: LEAVES, cnt: 2 },
    { id: STAR_DUST, cnt: 1 },
  ]);
  // The player agreed to a price of 0 in the currency `LEAVES`, but the price is higher by now.
  expect([order(2, 0), count(player, LILY_PETAL)]).toEqual(['材料刚刚用掉了一些，再看看还差多少吧~', 3]);
  // 0 and 16 are outside the allowed amounts, and three teas cost more than the player has. The
  // last result, 0, means that the order was accepted.
  expect([order(0), order(16), order(3), order(2)]).toEqual([1101004, 1101004, 1201010, 0]);
  // Two teas used up all three petals and one of the two leaves. The next order is refused because
  // the workshop is still busy.
  expect([count(player, LILY_PETAL), count(player, LEAVES), order(1)]).toEqual([0, 1, 1101004]);
  const hurry = (starDust?: number) => {
    const request = new pb.cs_some_product_quick_finish({ getTime: house.getTime, starDust });
    mapItem.handlers!.some_product_quick_finish!(world, player, request);
    return count(player, STAR_DUST);
  };
  // The first call agrees to pay 0 star dust. The price is 1 by now, so nothing happens.
  expect([hurry(0), hurry()]).toEqual([1, 0]);
  // The star dust paid for the rest of the current tea only, so one of the two is ready and the
  // other remains in the queue.
  act(house, HARVEST);
  expect([count(player, TEA), count(player, STAR_DUST), house.workshop!.total]).toEqual([1, 0, 1]);
});

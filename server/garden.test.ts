/*
 * Plays through life in a home garden by calling the request handlers directly: growing and
 * harvesting, workshop orders, placing things, and visits by a friend. Each test starts with a new
 * world and one player, and moves the world's clock by hand instead of waiting. Most steps go
 * through small helpers that build a request, and refusals are turned into plain values so that
 * several can be compared in order. Later steps of a test often rely on the state that earlier
 * ones left.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { pb } from '#pb';
import { ITEM_OPT, ON_MAP } from '#rules/map';
import account from './account';
import { GameError } from './core/GameError';
import { type Player, World } from './core/World';
import friend from './friend';
import { addItem, type HomeItem, home } from './home';
import homeVisit from './homeVisit';
import { count, give, take } from './item';
import { comeTo, homeKey } from './map';
import mapEditor from './mapEditor';
import mapItem from './mapItem';

const LILY = 900001;
const LILY_SEED = 2000001;
const LILY_PETAL = 1300001;
const TEA_HOUSE = 400001;
const TEA = 700001;
const STOOL = 300001;
const LEAVES = 9900002;
const STAR_DUST = 1550001;
const { PLACE, PACK, MOVE, WATER, FERTILISE, WEED, HARVEST } = ITEM_OPT;

let world: World;
let player: Player;
/** Nothing happens by chance, unless a test wants it. */
let chance = 0.99;

beforeEach(() => {
  // Reset here because a test may have changed it.
  chance = 0.99;
  // The mock reads the variable at each call, so a test can change its luck halfway.
  vi.spyOn(Math, 'random').mockImplementation(() => chance);
  world = new World();
  account.start?.(world);
  player = world.playerOrNew(1, { home: {} });
});

/**
 * Returns 0 if the action succeeds, or else the error's text, or its id if there is no text. Other
 * errors are thrown again, so that a crash does not pass for a refusal.
 */
function refusal(act: () => unknown): number | string {
  try {
    act();
  } catch (error) {
    if (error instanceof GameError) return error.desc || error.id;
    throw error;
  }
  return 0;
}

const onMap = { whereIs: ON_MAP, row: 25, col: 30 };
/**
 * Puts a flower on the map without using a seed. It still lacks water and fertiliser, and has
 * weeds.
 */
const plant = () =>
  addItem(player, LILY, {
    ...onMap,
    flower: { beginTime: 0, weedStages: 2, needWater: 1, needFertillzer: 1 },
  });
/**
 * Requests identify an item of the home by its getTime.
 */
const act = ({ getTime }: HomeItem, opt: number) => {
  const itemInfo = [new pb.mapItem({ getTime, opt })];
  return mapItem.handlers!.map_build_produce_opt!(
    world,
    player,
    new pb.cs_map_build_produce_opt({ itemInfo }),
  )!;
};
/**
 * Sends all changes in one request, which the tests of all or none depend on.
 */
const edit = (...changes: Partial<pb.mapItem>[]) => {
  const itemInfo = changes.map((change) => new pb.mapItem(change));
  return mapEditor.handlers!.map_build_opt!(world, player, new pb.cs_map_build_opt({ itemInfo }))!;
};
const cell = (x: number, y: number) => new pb.Point({ x, y });

test('a flower grows once it lacks nothing, and is harvested once', () => {
  const flower = plant();
  expect(refusal(() => act(flower, HARVEST))).toBe(1101007);
  act(flower, WATER);
  // This time does not count, because the flower still lacks fertiliser. After fertilising, two
  // steps of 60 are enough.
  world.clock.advance(1000);
  expect(refusal(() => act(flower, HARVEST))).toBe(1101007);
  act(flower, FERTILISE);
  world.clock.advance(60);
  act(flower, WEED);
  expect(flower.flower!.weedStages).toBe(0);
  world.clock.advance(60);
  const { items, builds, rareItems } = act(flower, HARVEST);
  expect(items!.map(({ id, cnt }) => [id, cnt])).toEqual([
    [LILY_PETAL, 2],
    [9900007, 3],
  ]);
  expect([rareItems!.length, builds![0].whereIs, count(player, LILY_PETAL)]).toEqual([0, 0, 2]);
  // An already harvested flower is refused with a different code from an unripe one, and the
  // counts below stay as they were.
  expect(refusal(() => act(flower, HARVEST))).toBe(1101003);
  expect([count(player, LILY_PETAL), home(player).harvests[LILY]]).toEqual([2, 1]);
});

test('weeds eat of a harvest, and luck brings a rare flower', () => {
  const flower = plant();
  act(flower, WATER);
  act(flower, FERTILISE);
  home(player).harvests[LILY] = 27300;
  world.clock.advance(120);
  // Zero is the lowest value that Math.random can return, and here it brings the rare flower. The
  // weeds are left in place on purpose.
  chance = 0;
  const { items, rareItems } = act(flower, HARVEST);
  expect([items![0].cnt, rareItems![0].id]).toEqual([9, 1301001]);
});

test('a full warehouse keeps flowers and products where they are', () => {
  // At 100 for each product, 250 have passed, so two of the four are finished and the third is
  // half done.
  const house = addItem(player, TEA_HOUSE, {
    ...onMap,
    workshop: { level: 1, total: 4, oneTime: 100, beginTime: world.clock.now - 250 },
  });
  // Leaves room for one more item. Harvesting would bring two, so it is refused as a whole instead
  // of taking one.
  give(world, player, [{ id: LILY_PETAL, cnt: 299 }]);
  expect(refusal(() => act(house, HARVEST))).toBe(1203001);
  expect([house.workshop!.total, count(player, TEA)]).toEqual([4, 0]);

  const takeOne = new pb.cs_get_some_build_product({ getTime: house.getTime, num: 1 });
  mapItem.handlers!.get_some_build_product!(world, player, takeOne);
  expect([house.workshop!.total, count(player, TEA)]).toEqual([3, 1]);
  // The single product has filled the last place, so room is needed before the other finished one
  // can be harvested.
  take(world, player, [{ id: LILY_PETAL, cnt: 100 }]);
  act(house, HARVEST);
  expect([house.workshop!.total, count(player, TEA), refusal(() => act(house, HARVEST))]).toEqual([
    2, 2, 1101007,
  ]);
  // The third product already had 50 of its 100, so 150 more complete both the third and the
  // fourth.
  world.clock.advance(150);
  expect(
    mapItem.handlers!.one_click_get_output!(world, player, new pb.cs_one_click_get_output()),
  ).toMatchObject({
    items: [{ id: TEA, cnt: 2 }, {}],
  });
});

test('an order is paid with materials, and with leaves for those that are missing', () => {
  const house = addItem(player, TEA_HOUSE, onMap);
  const order = (addNum: number) => {
    const request = new pb.cs_add_product_in_build({ getTime: house.getTime, addNum });
    return refusal(() => mapItem.handlers!.add_product_in_build!(world, player, request));
  };
  give(world, player, [
    { id: LILY_PETAL, cnt: 3 },
    { id: LEAVES, cnt: 2 },
    { id: STAR_DUST, cnt: 1 },
  ]);
  // Amounts of 0 and 16 are out of range. Three teas cost more than the player has, and two use up
  // the 3 petals and one leaf for the missing petal.
  expect([order(0), order(16), order(3), order(2)]).toEqual([1101004, 1101004, 1201002, 0]);
  expect([count(player, LILY_PETAL), count(player, LEAVES), order(1)]).toEqual([0, 1, 1101004]);
  const hurry = new pb.cs_some_product_quick_finish({ getTime: house.getTime });
  // Finishes one of the two teas for the star dust, so the harvest brings one and the other stays
  // in production.
  mapItem.handlers!.some_product_quick_finish!(world, player, hurry);
  act(house, HARVEST);
  expect([count(player, TEA), count(player, STAR_DUST), house.workshop!.total]).toEqual([1, 0, 1]);
});

test('seeds and decorations are placed on free ground, all changes or none', () => {
  give(world, player, [
    { id: LILY_SEED, cnt: 2 },
    { id: STOOL, cnt: 1 },
  ]);
  const stool = { buildId: STOOL, pos: cell(25, 33), isReverse: 1, opt: PLACE };
  const lily = { buildId: LILY, pos: cell(25, 30), opt: PLACE };
  // The second lily overlaps the first. The stool would fit, but the whole request is refused.
  expect(refusal(() => edit(stool, lily, { ...lily, pos: cell(26, 30) }))).toBe(1102003);
  // Here the ground is free, but the player has no seed for the second kind of flower.
  expect(refusal(() => edit(lily, { ...lily, buildId: 900002, pos: cell(25, 34) }))).toBe(1201002);
  expect(refusal(() => edit({ ...lily, pos: cell(0, 0) }))).toBe(1102003);
  // After three refused requests, nothing has been placed and nothing has been paid.
  expect([home(player).items, count(player, STOOL), count(player, LILY_SEED)]).toEqual([[], 1, 2]);

  const { builds } = edit(stool, lily);
  expect(builds!.map(({ buildId, attrs }) => [buildId, attrs!.hAttrs!.isReverse])).toEqual([
    [STOOL, 1],
    [LILY, 0],
  ]);
  const [{ getTime: stoolKey }, { getTime: lilyKey }] = builds!;
  // The only stool is already on the map, so there is none left to place.
  expect(refusal(() => edit({ buildId: STOOL, pos: cell(30, 30), opt: PLACE }))).toBe(1102002);
  // The order matters: packing the stool frees the cell to which the lily then moves.
  edit({ getTime: stoolKey, opt: PACK }, { getTime: lilyKey, pos: cell(25, 33), opt: MOVE });
  expect([home(player).items.length, count(player, STOOL), count(player, LILY_SEED)]).toEqual([1, 1, 1]);
  // Packing a planted lily gives its seed back.
  edit({ getTime: lilyKey, opt: PACK });
  expect([home(player).items.length, count(player, LILY_SEED)]).toEqual([0, 2]);
});

test('no more flowers grow than the spirit tree can feed', () => {
  give(world, player, [{ id: LILY_SEED, cnt: 11 }]);
  // Lays out columns of four flowers, 3 cells apart in x and 4 in y, so that none overlap. Index 5
  // gets (25, 28).
  const at = (index: number) => cell(22 + 3 * Math.floor(index / 4), 24 + 4 * (index % 4));
  const lilies = Array.from({ length: 11 }, (_, index) => ({ buildId: LILY, pos: at(index), opt: PLACE }));
  // There are seeds for all eleven, so only the limit can cause this refusal. The refused request
  // plants nothing, and ten then fit.
  expect(refusal(() => edit(...lilies))).toBe('已达最大种植上限！');
  expect(refusal(() => edit(...lilies.slice(0, 10)))).toBe(0);
});

test('a friend helps in each place once a day, and only a friend', () => {
  const owner = player;
  const visitor = world.playerOrNew(2, { home: {} });
  const flower = plant();
  act(flower, WATER);
  act(flower, FERTILISE);
  const where = { homeId: owner.uid, getTime: flower.getTime };
  const speedUp = () => {
    const request = new pb.cs_reduce_friend_product_time(where);
    return refusal(() => homeVisit.handlers!.reduce_friend_product_time!(world, visitor, request));
  };
  const collect = () => {
    const request = new pb.cs_visit_friend_home_get_star(where);
    return refusal(() => homeVisit.handlers!.visit_friend_home_get_star!(world, visitor, request));
  };
  // The visitor is not a friend yet. Once they are friends, the code changes, because the visitor
  // must also be in the owner's home.
  expect(speedUp()).toBe(1211001);
  const friendUid = [owner.uid];
  friend.handlers!.apply_add_friend!(world, visitor, new pb.cs_apply_add_friend({ friendUid }));
  const answer = new pb.cs_response_apply_friend({ operate: 1, friendUid: [visitor.uid] });
  friend.handlers!.response_apply_friend!(world, owner, answer);
  expect(speedUp()).toBe(1102004);

  comeTo(world, visitor, homeKey(owner), null);
  const begun = flower.flower!.beginTime;
  // The second help on the same day is refused with a text, and the star cannot be collected
  // before the flower is ripe.
  expect([speedUp(), speedUp(), collect()]).toEqual([0, expect.stringMatching('今天'), 1101007]);
  expect([begun - flower.flower!.beginTime, count(visitor, 9900012)]).toEqual([30, 2]);
  // The help moved the start back by 30, so 90 more make up the 120 that the flower needs.
  world.clock.advance(90);
  expect([collect(), count(visitor, 9900001)]).toEqual([0, 10]);
  // Collecting again must not pay a second time.
  collect();
  expect(count(visitor, 9900001)).toBe(10);

  const like = () => {
    const request = new pb.cs_friend_home_like({ homeId: owner.uid });
    return refusal(() => homeVisit.handlers!.friend_home_like!(world, visitor, request));
  };
  like();
  like();
  const asked = new pb.cs_get_home_friend_info({ homeId: owner.uid });
  // Arrays must match in length here, so the two likes may leave only one entry in the log, beside
  // the one for the help.
  expect(homeVisit.handlers!.get_home_friend_info!(world, visitor, asked)).toMatchObject({
    isFriend: 1,
    isZan: 1,
    ranks: [{ userid: 2, score: 2 }],
    logs: [{ eventType: 2 }, { eventType: 1, buildId: LILY, reduceTime: 30 }],
  });
});

/*
 * Sends build requests for one player's garden and checks what is placed, used up or refused.
 * `edit` runs each request in a transaction, because `map_build_opt` changes items before it
 * checks places and seeds, and a refusal must undo those changes. The replies list the garden's
 * items, and tests take an item's `getTime` from them as its key in later changes. `refusal` gives
 * the code or text of a refusal, or 0 if there is none.
 */
import { beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { FIRST_AREA, IN_PACKAGE, ITEM_OPT } from '#rules/map';
import { refusal } from '../tests/inServer';
import { type Player, World } from './core/World';
import { groundOfMap } from './gardens/ground';
import { home } from './gardens/homeData';
import { count, give } from './item';
import mapEditor from './mapEditor';

const LILY = 900001;
const LILY_SEED = 2000001;
const TEA_HOUSE = 400001;
const STOOL = 300001;
const { PLACE, PACK, MOVE } = ITEM_OPT;

let world: World;
let player: Player;
beforeEach(() => {
  world = new World();
  player = world.playerOrNew(1, { home: {} });
});

const edit = (...changes: Partial<pb.mapItem>[]) => {
  const itemInfo = changes.map((change) => new pb.mapItem(change));
  const request = new pb.cs_map_build_opt({ itemInfo });
  return world.runTransaction(() => mapEditor.handlers!.map_build_opt!(world, player, request)!);
};
/**
 * `place` in the editor stores `x` as the row and `y` as the column.
 */
const cell = (x: number, y: number) => new pb.Point({ x, y });

test('seeds and decorations are placed on free ground, all changes or none', () => {
  give(world, player, [
    { id: LILY_SEED, cnt: 2 },
    { id: STOOL, cnt: 1 },
  ]);
  const stool = { buildId: STOOL, pos: cell(25, 33), isReverse: 1, opt: PLACE };
  const lily = { buildId: LILY, pos: cell(25, 30), opt: PLACE };
  expect(refusal(() => edit(stool, lily, { ...lily, pos: cell(26, 30) }))).toBe(1102003);
  // Seeds are taken last, so both flowers are already placed when the missing seed of 900002
  // causes the refusal.
  expect(refusal(() => edit(lily, { ...lily, buildId: 900002, pos: cell(25, 34) }))).toBe(1201010);
  expect(refusal(() => edit({ ...lily, pos: cell(0, 0) }))).toBe(1102003);
  expect([home(player).items, count(player, STOOL), count(player, LILY_SEED)]).toEqual([[], 1, 2]);

  const { builds } = edit(stool, lily);
  expect(builds!.map(({ buildId, attrs }) => [buildId, attrs!.hAttrs!.isReverse])).toEqual([
    [STOOL, 1],
    [LILY, 0],
  ]);
  const [{ getTime: stoolKey }, { getTime: lilyKey }] = builds!;
  // The only stool is on the map, so the package has none to place.
  expect(refusal(() => edit({ buildId: STOOL, pos: cell(30, 30), opt: PLACE }))).toBe(1102002);
  // The lily moves to the cell that the stool leaves in the same request.
  edit({ getTime: stoolKey, opt: PACK }, { getTime: lilyKey, pos: cell(25, 33), opt: MOVE });
  expect([home(player).items.length, count(player, STOOL), count(player, LILY_SEED)]).toEqual([1, 1, 1]);
  expect(refusal(() => edit({ getTime: lilyKey, opt: PACK }))).toBe('已经种植的花种不会收回！');
  // One seed is left for two lilies, so neither stays.
  expect(refusal(() => edit(lily, { ...lily, pos: cell(30, 30) }))).toBe(1201010);
  expect([home(player).items.length, count(player, LILY_SEED)]).toEqual([1, 1]);
});

test('a workshop in the package is listed as such, and two items may swap places', () => {
  give(world, player, [
    { id: TEA_HOUSE, cnt: 1 },
    { id: STOOL, cnt: 2 },
  ]);
  const [here, there] = [cell(25, 30), cell(25, 34)];
  // A change without `getTime` counts as a new item unless `opt` is `PACK`, so `opt` can be left
  // out here.
  const [house, one, other] = edit({ buildId: STOOL, pos: here }, { buildId: STOOL, pos: there }).builds!;
  expect(house).toMatchObject({ buildId: TEA_HOUSE, whereIs: IN_PACKAGE });
  // After the first change, both stools stand at 25, 34. This is allowed, because places are
  // checked once, after all changes.
  const { builds } = edit(
    { getTime: one.getTime, pos: there, opt: MOVE },
    { getTime: other.getTime, pos: here, opt: MOVE },
  );
  expect(builds!.slice(1).map(({ pos }) => pos)).toEqual([there, here]);
});

test('a newcomer builds on the first area, and on no other', () => {
  // Two stools, so that the second try cannot be refused for lack of one.
  give(world, player, [{ id: STOOL, cnt: 2 }]);
  const codes = groundOfMap(1);
  const putOn = (area: number) => {
    const row = codes.findIndex((line) => line.includes(area));
    return refusal(() => edit({ buildId: STOOL, pos: cell(row, codes[row].indexOf(area)) }));
  };
  expect([putOn(FIRST_AREA), putOn(105)]).toEqual([0, 1102003]);
});

test('the level of the spirit tree limits the number of flowers', () => {
  // Seeds for all 11, so that only the limit can refuse them.
  give(world, player, [{ id: LILY_SEED, cnt: 11 }]);
  // Four lilies to a row, 3 rows and 4 columns apart, so that they do not overlap. Index 5, for
  // example, is at 25, 28.
  const at = (index: number) => cell(22 + 3 * Math.floor(index / 4), 24 + 4 * (index % 4));
  const lilies = Array.from({ length: 11 }, (_, index) => ({ buildId: LILY, pos: at(index), opt: PLACE }));
  expect(refusal(() => edit(...lilies))).toBe('已达最大种植上限！');
  // The number is checked before any flower is placed, since a request can list thousands.
  expect(refusal(() => edit(...lilies.map((lily) => ({ ...lily, pos: at(0) }))))).toBe('已达最大种植上限！');
  // Ten is exactly the limit for this player: ten flowers fit, and eleven do not.
  expect(refusal(() => edit(...lilies.slice(0, 10)))).toBe(0);
});

import { beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { ITEM_OPT } from '#rules/map';
import { refusal } from '../tests/inServer';
import { type Player, World } from './core/World';
import { home } from './home';
import { count, give } from './item';
import mapEditor from './mapEditor';

const LILY = 900001;
const LILY_SEED = 2000001;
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
  return mapEditor.handlers!.map_build_opt!(world, player, new pb.cs_map_build_opt({ itemInfo }))!;
};
const cell = (x: number, y: number) => new pb.Point({ x, y });

test('seeds and decorations are placed on free ground, all changes or none', () => {
  give(world, player, [
    { id: LILY_SEED, cnt: 2 },
    { id: STOOL, cnt: 1 },
  ]);
  const stool = { buildId: STOOL, pos: cell(25, 33), isReverse: 1, opt: PLACE };
  const lily = { buildId: LILY, pos: cell(25, 30), opt: PLACE };
  expect(refusal(() => edit(stool, lily, { ...lily, pos: cell(26, 30) }))).toBe(1102003);
  expect(refusal(() => edit(lily, { ...lily, buildId: 900002, pos: cell(25, 34) }))).toBe(1201002);
  expect(refusal(() => edit({ ...lily, pos: cell(0, 0) }))).toBe(1102003);
  expect([home(player).items, count(player, STOOL), count(player, LILY_SEED)]).toEqual([[], 1, 2]);

  const { builds } = edit(stool, lily);
  expect(builds!.map(({ buildId, attrs }) => [buildId, attrs!.hAttrs!.isReverse])).toEqual([
    [STOOL, 1],
    [LILY, 0],
  ]);
  const [{ getTime: stoolKey }, { getTime: lilyKey }] = builds!;
  expect(refusal(() => edit({ buildId: STOOL, pos: cell(30, 30), opt: PLACE }))).toBe(1102002);
  edit({ getTime: stoolKey, opt: PACK }, { getTime: lilyKey, pos: cell(25, 33), opt: MOVE });
  expect([home(player).items.length, count(player, STOOL), count(player, LILY_SEED)]).toEqual([1, 1, 1]);
  edit({ getTime: lilyKey, opt: PACK });
  expect([home(player).items.length, count(player, LILY_SEED)]).toEqual([0, 2]);
});

test('no more flowers grow than the spirit tree can feed', () => {
  give(world, player, [{ id: LILY_SEED, cnt: 11 }]);
  const at = (index: number) => cell(22 + 3 * Math.floor(index / 4), 24 + 4 * (index % 4));
  const lilies = Array.from({ length: 11 }, (_, index) => ({ buildId: LILY, pos: at(index), opt: PLACE }));
  expect(refusal(() => edit(...lilies))).toBe('已达最大种植上限！');
  expect(refusal(() => edit(...lilies.slice(0, 10)))).toBe(0);
});

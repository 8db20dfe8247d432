import { readFileSync } from 'node:fs';
import { beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { cellsUnder, mirrored, type Offset } from '#rules/hexGrid';
import { ITEM_KIND, MAP_TYPE } from '#rules/map';
import { gridCodes } from '#rules/mapGround';
import clothes from './clothes';
import { GameError } from './core/GameError';
import { row } from './core/tables';
import { type Player, World } from './core/World';
import { furnish } from './gardens/furnish';
import * as plans from './gardens/plans';
import { type HomeItem, home, kindOfBuilding } from './home';
import map from './map';
import worldMap from './worldMap';

const LAKE = 11;
const DUSK = 14;

let world: World;
/** Who was told what since the last look. */
let told: [number, object][];
let anna: Player;
let ben: Player;

beforeEach(() => {
  world = new World();
  told = [];
  world.deliver = (uid, message) => told.push([uid, message]);
  map.start!(world);
  [anna, ben] = [1, 2].map((uid) => world.playerOrNew(uid, { home: {}, bags: { items: { 9900007: 200 } } }));
});

const enter = (player: Player, type: number, mapId: number, mapData = '', xy = { x: 300, y: 400 }) =>
  map.handlers!.enter_map!(
    world,
    player,
    new pb.cs_enter_map({ type, mapId, mapData, xy: new pb.Point(xy) }),
  )!;

const refusal = (act: () => unknown): number => {
  try {
    act();
  } catch (error) {
    if (error instanceof GameError) return error.id;
    throw error;
  }
  return 0;
};

test('players on one map see each other come, move, dress and leave', () => {
  enter(anna, MAP_TYPE.WORLD, LAKE);
  expect(told).toEqual([]);
  expect(enter(ben, MAP_TYPE.WORLD, LAKE, '', { x: -5, y: Number.NaN }).users).toMatchObject([
    { userid: 1, x: 300, y: 400 },
  ]);
  map.handlers!.move_in_map!(world, ben, new pb.cs_move_in_map({ pos: new pb.Point({ x: 7, y: 8 }) }));
  clothes.handlers!.save_user_clothes!(world, ben, new pb.cs_save_user_clothes());
  enter(ben, MAP_TYPE.HOME, 1, '1');
  expect(told.map(([uid]) => uid)).toEqual([1, 1, 1, 1]);
  expect(told.map(([, message]) => message)).toMatchObject([
    { user: { userid: 2, x: 0, y: 0 } },
    { uid: 2, pos: { x: 7, y: 8 } },
    { uid: 2, clothes: [] },
    { uid: 2 },
  ]);

  enter(anna, MAP_TYPE.HOME, 1, '1');
  told = [];
  world.left(2);
  expect(told).toMatchObject([[1, { uid: 2 }]]);
});

test('a refused player stays where they were', () => {
  enter(anna, MAP_TYPE.WORLD, LAKE);
  enter(ben, MAP_TYPE.WORLD, LAKE);
  told = [];
  expect(refusal(() => enter(ben, MAP_TYPE.WORLD, DUSK))).toBe(1101009);
  expect(refusal(() => enter(ben, MAP_TYPE.WORLD, 1))).toBe(1102001);
  expect(refusal(() => enter(ben, MAP_TYPE.HOME, 1, '77'))).toBe(1000004);
  expect(refusal(() => enter(ben, 9, 1))).toBe(1102001);
  expect(told).toEqual([]);
});

test('a pick gives one gain after another, no faster than it grows, until nothing is left', () => {
  const posId = 6;
  const start = () =>
    worldMap.handlers!.start_map_pick_item!(world, ben, new pb.cs_start_map_pick_item({ posId }));
  const gain = () =>
    worldMap.handlers!.once_map_pick_item!(world, ben, new pb.cs_once_map_pick_item({ posId }))!;
  expect(refusal(start)).toBe(1102004);
  enter(ben, MAP_TYPE.WORLD, LAKE);
  start();
  expect(refusal(gain)).toBe(1000000);
  world.clock.advance(3);
  expect(gain()).toMatchObject({ isOver: 0, items: [{ id: 710001, cnt: 1 }] });
  expect(refusal(gain)).toBe(1000000);
  world.clock.advance(500);
  for (let more = 14; more > 0; more--) expect(gain().isOver).toBe(0);
  expect(gain().isOver).toBe(1);
  expect(refusal(start)).toBe(1000000);

  const remain = () => enter(anna, MAP_TYPE.WORLD, LAKE).itms!.find((each) => each.posId === posId)!.remain;
  expect(remain()).toBe(0);
  world.clock.advance(30);
  expect(remain()).toBe(15);
  start();
  world.clock.advance(3);
  expect(gain().isOver).toBe(2);
});

const codes = gridCodes(JSON.parse(readFileSync('res/map/map_1/layout.json', 'utf8')));

test.each(Object.entries(plans))('everything in the garden %s stands on ground of its own', (_name, plan) => {
  furnish(world, anna, plan);
  const taken = new Set<string>();
  const misplaced = ({ buildId, row: r, col, isReverse }: HomeItem) => {
    const { blockPosArr, mapArea } = row<{ blockPosArr: Offset[]; mapArea: number }>(
      'manageBuildingId',
      buildId,
    )!;
    return cellsUnder({ row: r, col }, isReverse ? mirrored(blockPosArr) : blockPosArr).some((cell) => {
      const key = `${cell.row} ${cell.col}`;
      const code = codes[cell.row][cell.col];
      const isFree = (code === 1 || plan.areas.includes(code)) && !taken.has(key);
      taken.add(key);
      return !isFree || (code === 1 ? 1 : Math.floor(code / 100)) !== mapArea;
    });
  };
  expect(home(anna).items.filter(misplaced)).toEqual([]);
});

test('a newcomer finds six workshops, ten flowers and some thirty decorations', () => {
  furnish(world, anna, plans.FIRST);
  const count = (kind: number) =>
    home(anna).items.filter(({ buildId }) => kindOfBuilding(buildId) === kind).length;
  expect([count(ITEM_KIND.WORKSHOP), count(ITEM_KIND.FLOWER)]).toEqual([6, 10]);
  expect(count(ITEM_KIND.DECORATION)).toBeGreaterThanOrEqual(30);
});

/*
 * Calls the map handlers in a world whose outgoing notices land in `told`, so that a test can
 * check who hears what and in which order. `beforeEach` makes a new world with two players, and
 * `enter` sends the request that a client would send. Tests empty `told` where earlier notices do
 * not matter.
 */
import { beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { MAP_TYPE } from '#rules/map';
import { refusal, worldOf } from '../tests/inServer';
import clothes from './clothes';
import type { Requester } from './core/Connection';
import type { Player, World } from './core/World';
import flowerPet from './flowerPet';
import map, { mapKey, playersOn, visitOf } from './map';
import roleCreate from './roleCreate';
// These modules register the functions that let players enter their maps.
import './home';
import './worldMap';

const LAKE = 11;
const DUSK = 14;
const EXPERIENCE = 9900007;

let world: World;
/** Notices sent so far, each with the id of the player who got it. */
let told: [number, object][];
let anna: Player;
let ben: Player;

beforeEach(() => {
  told = [];
  world = worldOf([map], (uid, message) => told.push([uid, message]));
  [anna, ben] = [1, 2].map((uid) =>
    world.playerOrNew(uid, { home: {}, bags: { items: { [EXPERIENCE]: 200 } } }),
  );
});

/**
 * By default, players ask for the same point.
 */
const enter = (player: Player, type: number, mapId: number, mapData = '', xy = { x: 300, y: 400 }) =>
  map.handlers!.enter_map!(
    world,
    player,
    new pb.cs_enter_map({ type, mapId, mapData, xy: new pb.Point(xy) }),
  )!;

test('players on one map see each other come, move, dress, change name and pet, and leave', () => {
  enter(anna, MAP_TYPE.WORLD, LAKE);
  expect(told).toEqual([]);
  // -5 and NaN both become 0, so Ben arrives at 0, 0, as the first notice below shows.
  expect(enter(ben, MAP_TYPE.WORLD, LAKE, '', { x: -5, y: Number.NaN }).users).toMatchObject([
    { userid: 1, x: 300, y: 400 },
  ]);
  map.handlers!.move_in_map!(world, ben, new pb.cs_move_in_map({ pos: new pb.Point({ x: 7, y: 8 }) }));
  clothes.handlers!.save_user_clothes!(world, ben, new pb.cs_save_user_clothes());
  roleCreate.entry!.set_user_name!(
    world,
    { uid: 2 } as Requester,
    new pb.cs_set_user_name({ uname: '小满' }),
  );
  flowerPet.handlers!.set_flower_baby_follow!(world, ben, new pb.cs_set_flower_baby_follow({ flag: 0 }));
  // Anna, still at the lake, hears that Ben leaves. Nobody is in her home yet, so his arrival
  // there tells no one.
  enter(ben, MAP_TYPE.HOME, 1, '1');
  expect(told.map(([uid]) => uid)).toEqual([1, 1, 1, 1, 1, 1]);
  expect(told.map(([, message]) => message)).toMatchObject([
    { user: { userid: 2, x: 0, y: 0 } },
    { uid: 2, pos: { x: 7, y: 8 } },
    { uid: 2, clothes: [] },
    { user: { userid: 2, nick: '小满', x: 7, y: 8 } },
    { user: { userid: 2, babyFollow: 0 } },
    { uid: 2 },
  ]);

  enter(anna, MAP_TYPE.HOME, 1, '1');
  told = [];
  // `leaveMap` sends its notice before it removes Ben, because his visit tells which map to
  // notify.
  world.playerLeft(2);
  expect(told).toMatchObject([[1, { uid: 2 }]]);
});

test('players who arrive at the same point stand side by side, and all see them there', () => {
  // `freePlace` makes room only for players who are online, so here all count as online.
  world.isOnline = () => true;
  const cleo = world.playerOrNew(3, { bags: { items: { [EXPERIENCE]: 200 } } });
  expect(enter(anna, MAP_TYPE.WORLD, LAKE).xy).toEqual({ x: 300, y: 400 });
  // 300 is taken. The next offset, +100, gives 400, which is exactly `PLAYER_DISTANCE` from Anna,
  // and that is enough.
  expect(enter(ben, MAP_TYPE.WORLD, LAKE).xy).toEqual({ x: 400, y: 400 });
  const { users, xy } = enter(cleo, MAP_TYPE.WORLD, LAKE);
  // 300 and 400 are taken, so the third offset, -100, gives 200.
  expect(xy).toEqual({ x: 200, y: 400 });
  expect(users!.map(({ x }) => x)).toEqual([300, 400]);
  expect(told.at(-1)).toMatchObject([2, { user: { userid: 3, x: 200 } }]);
  // A player who comes back can stand at the old place.
  expect(enter(anna, MAP_TYPE.WORLD, LAKE).xy).toEqual({ x: 300, y: 400 });
});

test('a player who may not enter a map stays on the old one', () => {
  enter(anna, MAP_TYPE.WORLD, LAKE);
  enter(ben, MAP_TYPE.WORLD, LAKE);
  told = [];
  expect(refusal(() => enter(ben, MAP_TYPE.WORLD, DUSK))).toBe(1101009);
  expect(refusal(() => enter(ben, MAP_TYPE.WORLD, 1))).toBe(1102001);
  expect(refusal(() => enter(ben, MAP_TYPE.HOME, 1, '77'))).toBe(1000004);
  // No function is registered for type 9, so `enter_map` itself refuses.
  expect(refusal(() => enter(ben, 9, 1))).toBe(1102001);
  // Each refusal comes before `enterMap` runs, so Ben never leaves the lake and Anna hears
  // nothing.
  expect(told).toEqual([]);

  // Ben really moves before the error. The move is two calls of `Presence.place`, one out of the
  // lake and one into the home. The rollback has to undo the later one first, or Ben would end up
  // on no map.
  const fail = () => {
    enter(ben, MAP_TYPE.HOME, 1, '1');
    throw new Error('the disk is full');
  };
  expect(() => world.runTransaction(fail)).toThrow('full');
  expect(visitOf(world, ben)).toMatchObject({ map: mapKey(MAP_TYPE.WORLD, LAKE), x: 300 });
  expect(playersOn(world, mapKey(MAP_TYPE.WORLD, LAKE))).toEqual([anna, ben]);
});

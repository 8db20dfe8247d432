/*
 * Lets two players pick at the same thing on a world map and moves the world's clock by hand to
 * check speed, exhaustion, regrowth and the daily limit. Anna mainly watches what Ben's actions
 * send to others. A second world built from the first one's state stands for a server restart.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pb } from '#pb';
import { MAP_TYPE } from '#rules/map';
import { refusal, worldOf } from '../tests/inServer';
import type { Player } from './core/World';
import map from './map';
import worldMap from './worldMap';

const LAKE = 11;
const EXPERIENCE = 9900007;

// Noon, so that the daily limit does not restart during the test.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2031, 2, 5, 12) }));
afterEach(() => void vi.useRealTimers());

test('picking gives one item after another, at a limited speed, until nothing is left for a while', () => {
  const seen: object[] = [];
  // Only news for Anna is kept.
  const world = worldOf([map], (uid, news) => uid === 1 && seen.push(news));
  world.isOnline = () => true;
  const [anna, ben] = [1, 2].map((uid) => world.playerOrNew(uid, { bags: { items: { [EXPERIENCE]: 200 } } }));
  const enter = (player: Player) =>
    map.handlers!.enter_map!(world, player, new pb.cs_enter_map({ type: MAP_TYPE.WORLD, mapId: LAKE }))!;
  const posId = 6;
  const start = (player = ben) =>
    worldMap.handlers!.start_map_pick_item!(world, player, new pb.cs_start_map_pick_item({ posId }));
  const gain = () =>
    worldMap.handlers!.once_map_pick_item!(world, ben, new pb.cs_once_map_pick_item({ posId }))!;
  // Ben has not entered the map yet.
  expect(refusal(start)).toBe(1102004);
  enter(anna);
  enter(ben);
  start();
  expect(seen.at(-1)).toMatchObject({ uid: 2, pos: { x: 1270, y: 764 } });
  // Ben already stands at the usual place, so Anna is put 100 further out.
  expect(start(anna)).toEqual({ pos: { x: 1170, y: 764 } });
  expect(refusal(gain)).toBe(1000000);
  // Three seconds are enough for one gain but not for two.
  world.clock.advance(3);
  expect(gain()).toMatchObject({ isOver: 0, items: [{ id: 710001, cnt: 1 }] });
  expect(refusal(gain)).toBe(1000000);
  world.clock.advance(500);
  // With the gain above, these 14 use up all 15 items. The next request therefore reports 1, not a
  // refusal.
  for (let more = 14; more > 0; more--) expect(gain().isOver).toBe(0);
  expect(gain().isOver).toBe(1);
  expect(refusal(start)).toBe(1000000);

  const told: object[] = [];
  const restarted = worldOf([map, worldMap], (_uid, news) => told.push(news), world);
  const request = new pb.cs_enter_map({ type: MAP_TYPE.WORLD, mapId: LAKE });
  // Anna must be on the map in the new world too, or the notice would not reach her.
  map.handlers!.enter_map!(restarted, restarted.player(1), request);
  restarted.clock.advance(600);
  expect(told).toContainEqual(expect.any(pb.sc_notify_map_pick_item));

  const remain = () => enter(anna).itms!.find((each) => each.posId === posId)!.remain;
  // The 600 seconds passed only in the restarted world, so here the thing is still used up.
  expect(remain()).toBe(0);
  world.clock.advance(30);
  expect(remain()).toBe(15);
  start();
  world.clock.advance(3);
  // The thing has grown again, but Ben's 15 picks today have reached the limit.
  expect(gain().isOver).toBe(2);
});

/*
 * Tests the fixed map objects with real tables and pictures but without real maps: enter puts a
 * bare layer in place of the map and sends the event that follows a map change. Beans made by the
 * test write their calls to a shared log, which is emptied before each test. The order of the
 * tests matters, because the bean without a map starts on the first map entry and not again.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { setScripts } from '#core/res/LoadScript';
import * as res from '#core/res/res';
import { RedPoint } from '#core/util/RedPoint';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import { current } from './current';
import type { HomeMap } from './HomeMap';
import { MapInfo } from './MapInfo';
import { MapObjectTouchManager } from './MapObjectTouchManager';
import type { MapTouchObject } from './MapTouchObject';

const POST = { x: 986, y: 605 };
const TREE = { x: 541, y: 249 };
const POST_POINT = 6401;

/** Log of the calls to the test's own beans (see `MapBean`). */
const actions: string[] = [];
const bean = (name: string) =>
  class {
    start = () => actions.push(`${name} starts`);
    touch = () => actions.push(`${name} is touched`);
    destory = () => actions.push(`${name} ends`);
  };

let layer: Sprite;
const objects = () => layer.children as MapTouchObject[];
const enter = (type: number, mapID: number, mapData = '') => {
  layer = new Sprite();
  current.map = { mapItemsLayer: layer } as Partial<HomeMap> as HomeMap;
  Object.assign(MapInfo, { type, mapID, mapData });
  EventManager.event(globalEvent.ENTER_MAP_SUCC);
};
const click = (object: MapTouchObject, isTap = true) => {
  MapInfo.lastPressWasTap = isTap;
  object.event(Events.CLICK);
};

beforeAll(async () => {
  // Makes a home with mapData '7' the player's own, and one with '8' somebody else's.
  LocalInfo.uid = 7;
  setScripts({
    mapBean: async () => ({ ScienceTreeBean: bean('tree'), FamilyActivityNoticeBean: bean('news') }),
  });
  await Promise.all([
    MapObjectTouchManager.loadRes(),
    xls.load('littleRed'),
    res.load(['res/mapObj/1002.png', 'res/mapObj/1003.png']),
  ]);
  // The tables must be loaded by now, since MapObjectTouchManager.setUp reads its rows at once.
  RedPoint.setup();
  MapObjectTouchManager.setUp();
});

beforeEach(() => {
  actions.length = 0;
  // One level below what the post office needs, so it is absent until a test raises the level.
  LocalInfo.userInfo.userLv = 19;
});

test('a bean ends when the player leaves its map, and a bean without a map never ends', async () => {
  enter(1, 1, '7');
  // The bean without a map starts during the event itself, whereas the tree's bean waits for its
  // picture, which gives this order.
  await vi.waitFor(() => expect(actions).toEqual(['news starts', 'tree starts']));
  expect(objects()).toMatchObject([TREE]);
  // The second click counts as the end of a drag, so the log below holds a single touch.
  for (const isTap of [true, false]) click(objects()[0], isTap);
  // Another user's home has no rows in the table, so the new layer stays empty.
  enter(1, 1, '8');
  expect(objects()).toEqual([]);
  enter(5, 11);
  expect(actions).toEqual(['news starts', 'tree starts', 'tree is touched', 'tree ends']);
});

test('a bean does not start if the player leaves the map before its picture has loaded', async () => {
  enter(1, 1, '7');
  const [tree] = objects();
  enter(5, 11);
  // Gives the interrupted load time to finish; a bean started by it would show in the log. There
  // is no "tree ends" either, as the bean had not started.
  await tree.loadImg('res/mapObj/1003.png');
  expect(actions).toEqual([]);
});

test('the post office appears at level 20, opens its screen and shows its red dot', async () => {
  enter(1, 1, '7');
  LocalInfo.userInfo.userLv = 20;
  EventManager.event(globalEvent.USER_LEVEL_UP);
  expect(objects()).toMatchObject([TREE, POST]);
  const [, post] = objects();
  // The picture and the red dot; the wait is needed because the picture loads asynchronously.
  await vi.waitFor(() => expect(post.children).toHaveLength(2));
  const dot = post.children[1];
  expect(dot).toMatchObject({ x: 230, y: 12, visible: false });
  // The dot follows the event, not the change of the data alone, so both are needed here.
  RedPoint.updateAdd([POST_POINT]);
  EventManager.event(globalEvent.RED_POINT_CHANGED_BY_NOTICE);
  expect(dot.visible).toBe(true);

  // Taps on the transparent corner go to the items behind the post office.
  expect([post.hitsSelf(1, 1), post.hitsSelf(post.width / 2, post.height / 2)]).toEqual([false, true]);

  const open = vi.spyOn(ModuleManager, 'open').mockResolvedValue(null!);
  click(post);
  expect(open).toHaveBeenCalledExactlyOnceWith('delivery.DeliveryModule');
});

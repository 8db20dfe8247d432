/*
 * Exercises map changes, the camera and reconnects on a client that enterGarden has brought into
 * the game. The control calls make the server refuse, ignore or drop things, and the tests then
 * compare MapInfo, the current map object, the player's position and the loading layer with what
 * should remain. State carries over from one test to the next, so each test starts by going home
 * if the previous one ended elsewhere.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { SmallAlert } from '#clientCore/alert/SmallAlert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { FriendHomeInfoMgr } from '#clientCore/friends/FriendHomeInfoMgr';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { PendingReqItem } from '#core/net/PendingReqItem';
import type { Image } from '#engine/Image';
import { stage } from '#engine/stage';
import { enterGarden } from '../../../tests/inGarden';
import { control } from '../../../tests/inPage';
import { MapInfo } from './MapInfo';
import { MapManager } from './MapManager';
import { UserPickManager } from './UserPickManager';

const UID = 5101;
const LAKE = 11;
const GARDEN = 12;
const NEIGHBOUR = 990001;
const EXPERIENCE = 9900007;

/**
 * Gives "1 1 5101" in the player's own home and "5 11 " on the lake; the trailing space is there
 * because a world map has empty mapData.
 */
const map = () => `${MapInfo.type} ${MapInfo.mapID} ${MapInfo.mapData}`;
/**
 * The slash after the map id matters: without it, tiles of map 11 would pass as tiles of map 1,
 * the home.
 */
const tilesOfOtherMaps = () =>
  MapManager.curMap!.middleMap.children.filter(
    (tile) => !(tile as Image).skin.startsWith(`res/map/map_${MapInfo.mapID}/`),
  );
/** Owners of the homes and family maps that the player has asked to enter, in that order. */
const entered = async (): Promise<string[]> => {
  const sent = await (await fetch(`/control/messages?uid=${UID}`)).json();
  return sent.filter(({ name }: any) => name === 'enter_map').map(({ fields }: any) => fields.mapData);
};
const questions = () => LayerManager.alertLayer.children.filter((box) => box instanceof SmallAlert);
const words = () => LayerManager.alertLayer.children.filter(({ name }) => name === 'words');

beforeAll(() => enterGarden(UID, { bags: { items: { [EXPERIENCE]: 500 } } }));

beforeEach(async () => {
  // Asking for the home while already there would just resolve with false and show a message, so
  // the call is skipped.
  if (!MapInfo.isSelfHome) await MapManager.enterHome(UID);
});

test('the player stays on the map if the server refuses the change', async () => {
  const { curMap } = MapManager;
  const { x, y } = PeopleManager.getInstance().player;
  await control('fail', { uid: UID, name: 'enter_map', id: 1102001, desc: '' });
  // The refusal arrives before clearMap runs, so the very same map object must still be in place
  // afterwards, not a rebuilt one.
  await expect(MapManager.enterWorldMap(LAKE)).rejects.toBeNull();
  expect([map(), MapManager.curMap]).toEqual([`1 1 ${UID}`, curMap]);
  expect(PeopleManager.getInstance().player).toMatchObject({ x, y });
  expect(LayerManager.loadingLayer.children).toEqual([]);
  await vi.waitFor(() => expect(words()).toHaveLength(1));
});

test('no spinner remains when a map change is lost and a later one is refused', async () => {
  const before = (await entered()).length;
  const { defaultTimeOut } = PendingReqItem;
  // Lets the unanswered request time out soon, yet 1500 is still above the spinner delay of 1000.
  // The value is static, so it is put back below for later tests.
  PendingReqItem.defaultTimeOut = 1500;
  await control('mute', { uid: UID, name: 'enter_map' });
  // The expectation is attached at once, because the promise may reject while the test is still
  // awaiting something else.
  const lost = expect(MapManager.enterWorldMap(LAKE)).rejects.toBeNull();
  // Waits until the server has logged the first request, so that the refusal set up next hits the
  // second one.
  await vi.waitFor(async () => expect(await entered()).toHaveLength(before + 1));
  await control('fail', { uid: UID, name: 'enter_map', id: 1102001, desc: '' });
  await expect(MapManager.enterHome(NEIGHBOUR)).rejects.toBeNull();
  await lost;
  PendingReqItem.defaultTimeOut = defaultTimeOut;
  expect(LayerManager.loadingLayer.children).toEqual([]);
});

test('the player returns to the previous place if the new map cannot be built', async () => {
  await MapManager.enterHome(NEIGHBOUR);
  await MapManager.enterWorldMap(LAKE, { x: 700, y: 900 });
  // The server accepts the move itself, and the failure comes while the home is being built. By
  // then the lake map is destroyed, so going back means a second enter_map with the remembered
  // place and position.
  await control('fail', { uid: UID, name: 'get_home_friend_info', id: 1000000, desc: '' });
  await expect(MapManager.enterHome(NEIGHBOUR)).rejects.toBeNull();
  expect([map(), MapManager.curMap!.isLeft]).toEqual([`5 ${LAKE} `, false]);
  expect(PeopleManager.getInstance().player).toMatchObject({ x: 700, y: 900 });
  expect(FriendHomeInfoMgr.ins.friendHomeInfo).toBeUndefined();
  expect(LayerManager.loadingLayer.children).toEqual([]);
});

test('entering the current home again does nothing', async () => {
  await expect(MapManager.enterHome(UID)).resolves.toBe(false);
});

test('the last of several overlapping map changes wins', async () => {
  // All three calls take their number before their first await, say 1, 2 and 3. Once the files are
  // loaded, 1 and 2 are below the last requested number and reject with null without asking the
  // server.
  const changes = [
    MapManager.enterWorldMap(LAKE),
    MapManager.enterHome(NEIGHBOUR),
    MapManager.enterWorldMap(GARDEN),
  ];
  const ends = await Promise.allSettled(changes);
  expect(ends.map(({ status }) => status)).toEqual(['rejected', 'rejected', 'fulfilled']);
  expect(map()).toBe(`5 ${GARDEN} `);
  // All layers of one map except the grid, which only the editor shows.
  expect(LayerManager.mapLayer.children).toHaveLength(8);
  expect(LayerManager.loadingLayer.children).toEqual([]);
  // Without a position, enterWorldMap asks for exactly the bornPos of the map, so the result is
  // not random as it is for a home.
  expect(PeopleManager.getInstance().player).toMatchObject({ x: 1240, y: 900 });
});

test('tiles that load after the player has left a map do not show on the next one', async () => {
  // On a slow machine, the player may already have arrived before leaving.
  const going = MapManager.enterWorldMap(LAKE).catch(() => {});
  // mapID changes in the same synchronous stretch that starts building the lake, so polling each
  // millisecond catches the map while its tiles may still be loading.
  await vi.waitFor(() => expect(MapInfo.mapID).toBe(LAKE), { interval: 1 });
  const { mapWidth } = MapInfo;
  await MapManager.enterHome(UID);
  await going;
  expect(mapWidth).toBe(3900);
  expect([MapInfo.mapWidth, MapInfo.mapHeight]).toEqual([3900, 2200]);
  await vi.waitFor(() => expect(MapManager.curMap!.middleMap.children).toHaveLength(24));
  expect(tilesOfOtherMaps()).toEqual([]);
});

test('the camera zooms around a point within limits, and never shows anything outside the map', () => {
  const { mapLayer } = LayerManager;
  // A point well inside the map, so that clamping at an edge does not shift the fixed point of the
  // zoom.
  MapManager.setSelfBodyPos(1500, 1100);
  const before = mapLayer.globalToLocal(600, 300);
  MapManager.zoom(600, 300, 1);
  expect(mapLayer.globalToLocal(600, 300).x).toBeCloseTo(before.x, 6);
  expect(mapLayer.globalToLocal(600, 300).y).toBeCloseTo(before.y, 6);

  // Zooms until the scale stops changing and returns the number of zooms that had an effect. The
  // last one changes nothing, hence the minus one.
  const steps = (delta: number) => {
    let taken = 0;
    for (let scale = 0; scale !== MapInfo.mapScale; taken++) {
      scale = MapInfo.mapScale;
      MapManager.zoom(0, 0, delta);
    }
    return taken - 1;
  };
  expect(steps(1)).toBe(49);
  expect(steps(-1)).toBe(66);
  // Too far left and too low: the clamp must align the map's right edge with the stage and close
  // the gap of 50 at the top.
  mapLayer.pos(-99999, 50);
  MapManager.clampMap();
  expect(mapLayer.x).toBeCloseTo(stage.width - MapInfo.mapWidth * MapInfo.mapScale, 6);
  expect(mapLayer.y).toBe(0);
});

test('after a reconnect the player enters their home again, even if they were there before', async () => {
  const { curMap } = MapManager;
  UserPickManager.ins.askToStop('采集期间不能移动，是否退出采集？');
  expect(questions()).toHaveLength(1);
  GlobalConfig.token = (await control('session', { uid: UID })).token;
  await control('drop', { uid: UID });
  // Compares object identity, since map() gives the same text before and after. returnHome
  // bypasses the check in enterHome that would refuse a home the player is already in.
  await vi.waitFor(() => expect(MapManager.curMap).not.toBe(curMap));
  expect(map()).toBe(`1 1 ${UID}`);
  expect(questions()).toEqual([]);
});

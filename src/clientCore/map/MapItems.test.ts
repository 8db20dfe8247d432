/*
 * Drives the map's item store, its shared records and the views through a test server, and checks
 * what stays on the map afterwards. Replies are delayed, dropped or refused through `control` and
 * `withoutReply`, and messages are pushed by hand, so that they meet the client in a chosen order.
 * The garden is entered once and the store is a singleton, so packages, collected products and the
 * current map carry over from test to test. The order of the tests therefore matters, and a test
 * that needs another map enters it itself.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { FloatingWords } from '#clientCore/alert/FloatingWords';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { getNodeFinder } from '#clientCore/guide/nodeFinders';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { EventManager } from '#core/event/EventManager';
import * as net from '#core/net/net';
import { serverTime, setServerClock } from '#core/net/serverClock';
import { Events } from '#engine/Events';
import { hitTest } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { pb } from '#pb';
import { DAY } from '#rules/day';
import { ITEM_OPT, ON_MAP } from '#rules/map';
import { placeToPick } from '#rules/mapPick';
import { HELPED_TODAY } from '#rules/refusals';
import { enterGarden } from '../../../tests/inGarden';
import { control, withoutReply } from '../../../tests/inPage';
import { FriendHelp } from './FriendHelp';
import { MapInfo } from './MapInfo';
import { MapItemInfo } from './MapItemInfo';
import { MapItemsInfoManager } from './MapItemsInfoManager';
import { MapManager } from './MapManager';
import { UserPickManager } from './UserPickManager';

const UID = 5201;
const NEIGHBOUR = 990001;
const LAKE = 11;
const EXPERIENCE = 9900007;
const TEA_HOUSE = 400001;
const LILY = 900001;
const LILY_SEED = 2000001;
const FENCE = 300003;
const [DRIFTWOOD, PEBBLES] = [1, 2];

beforeAll(() => enterGarden(UID, { bags: { items: { [EXPERIENCE]: 500 } } }));
afterEach(() => vi.restoreAllMocks());

/**
 * A function, because the first access to `instance` runs the constructor, which registers message
 * listeners. A constant would do that while the module loads, before `beforeAll`.
 */
const store = () => MapItemsInfoManager.instance;
/**
 * `createOptInfo` copies place and direction out of the record, so change the record before
 * calling this.
 */
const edit = async (info: MapItemInfo, opt: number) => {
  const itemInfo = [info.createOptInfo(opt)];
  return (await net.sendAndWait(new pb.cs_map_build_opt({ itemInfo }))).builds;
};

test('a workshop keeps the same record when it is packed and placed again', async () => {
  const house = store().getBuildingInfoByID(TEA_HOUSE)!;
  const inMap = () => store().getMapItemInMap(house.getTime)?.mapItemInfo;
  expect(inMap()).toBe(house);
  store().refreshAllMapItems(await edit(house, ITEM_OPT.PACK));
  // `refreshAllMapItems` applies only the records of the builds it is given. Setting the state
  // here covers a packed house that is not among them.
  house.putState = 0;
  store().changeMapItemState(house);
  await store().checkBuildingsInPackage();
  expect([inMap(), store().getBuildingsInPackage()]).toEqual([undefined, [house]]);

  store().refreshAllMapItems(await edit(house, ITEM_OPT.PLACE));
  expect(inMap()).toBe(house);
  expect(
    store()
      .getBuildingsAll()
      .filter(({ id }) => id === TEA_HOUSE),
  ).toEqual([house]);
});

test('two parallel loads of the packages count each item once, including one added meanwhile', async () => {
  // Both calls run up to their request before the next line, so the 3 seeds are added before
  // either reply is handled. Each accepted reply empties the lists and fills them with the
  // server's 10. Without that, the count would be 10 + 10 + 3 = 23.
  const loaded = Promise.all([store().checkBuildingsInPackage(), store().checkBuildingsInPackage()]);
  store().addSeedToPackage(LILY_SEED, 3);
  await loaded;
  expect(store().getPackageSeedNum(LILY_SEED)).toBe(10);
  store().reduceSeed(LILY_SEED, 10);
  expect(
    store()
      .getSeedInPackage()
      .map(({ seedID }) => seedID),
  ).not.toContain(LILY_SEED);
});

test('a touch on a transparent part of a picture reaches the item behind it', async () => {
  const put = async (id: number, row: number, col: number, isReverse = false) => {
    const info = MapItemInfo.createMapItemInfoByID(id);
    // The fields must be set first: `putState` decides between adding and removing, and the view
    // is positioned from the row and column. Nothing is sent to the server, so the key stays
    // temporary.
    store().changeMapItemState(
      Object.assign(info, { putState: ON_MAP, mapPosRow: row, mapPosCol: col, isReverse }),
    );
    const view = store().getMapItemInMap(info.getTime)!;
    // A width of 0 means that the picture has not loaded, and then there are no pixels to touch
    // yet.
    if (view.width === 0) await new Promise((resolve) => view.once(Events.LOADED, view, resolve));
    return view;
  };
  const [row, col] = [38, 60];
  const lily = await put(LILY, row - 5, col - 2);
  const house = await put(TEA_HOUSE, row, col);
  // Copied, so that `touched` keeps measuring from the same point after the house is hidden.
  const place = { x: house.x, y: house.y };
  MapManager.setSelfBodyPos(place.x, place.y + 300);
  const touched = (x: number, y: number) => {
    const { mapLayer } = LayerManager;
    return hitTest(mapLayer, mapLayer.parentToLocal(mapLayer.localToGlobal(place.x + x, place.y + y)));
  };
  expect(touched(0, -60)).toBe(house);
  // The house's picture is transparent beside the roof, so a touch there reaches the flower behind it.
  expect(touched(-118, -225)).toBe(lily);
  house.hideMapItem();
  expect(touched(0, -60)).not.toBe(house);

  const fence = await put(FENCE, row, col, true);
  expect(fence.mapItemInfo.offsetPos.x).toBeGreaterThan(0);
  expect(touched(0, -20)).toBe(fence);
  // Removes the items added by `put`, whose keys are below `MAX_UNIQUE_GET_TIME`. The view fades
  // out, but it must stop taking touches at once.
  store().clearTmpMapItems();
  expect(touched(0, -20)).not.toBe(fence);
});

test('collected products disappear after a lost reply and after a refused second collection', async () => {
  const ready = ({ hasProducts }: MapItemInfo) => hasProducts;
  const collect = (info: MapItemInfo) => {
    const { mcReward } = store().getMapItemInMap(info.getTime)!;
    mcReward!.event(Events.MOUSE_DOWN, { stopPropagation() {} });
  };
  const house = store().getBuildingsAll().find(ready)!;
  await withoutReply(UID, 'map_build_produce_opt', () => collect(house));
  // Polling the old variable works because `refreshItemInfo` updates the shared record in place.
  await vi.waitUntil(() => !house.hasProducts);

  const flower = store().getAllFlowerInMap().find(ready)!;
  const itemInfo = [flower.createOptInfo(ITEM_OPT.HARVEST)];
  // Sent past the view, so the `collect` below is the second harvest of this flower.
  await net.sendAndWait(new pb.cs_map_build_produce_opt({ itemInfo }));
  collect(flower);
  await vi.waitUntil(() => !store().getMapItemInMap(flower.getTime));
});

test('a late harvest reply removes nothing from the garden that the player has moved to', async () => {
  const flower = store()
    .getAllFlowerInMap()
    .find(({ hasProducts }) => hasProducts)!;
  // Must listen before the harvest is sent. The `setTimeout` lets the other listeners of the same
  // message finish before the test goes on.
  const reply = new Promise((resolve) => {
    net.listen(pb.sc_map_build_produce_opt, flower, () => setTimeout(resolve));
  });
  await control('delay', { uid: UID, name: 'map_build_produce_opt', ms: 3000 });
  store()
    .getMapItemInMap(flower.getTime)!
    .mcReward!.event(Events.MOUSE_DOWN, { stopPropagation() {} });
  await MapManager.enterHome(NEIGHBOUR);
  const other = store().getMapItemInMap(flower.getTime);
  await reply;
  // Proves that the neighbour has an item with the same key. Otherwise the next check would
  // compare `undefined` with `undefined` and pass.
  expect(other).toBeDefined();
  expect(store().getMapItemInMap(flower.getTime)).toBe(other);
});

test('an item that is built while the garden loads appears only once', async () => {
  // Another player's garden is needed, because `onBuildChange` returns early in the player's own
  // home.
  await MapManager.enterHome(NEIGHBOUR).catch(() => {});
  const fence = { buildId: FENCE, getTime: 100009999, whereIs: ON_MAP, pos: { x: 38, y: 60 } };
  const push = (name: string, fields: object) => control('push', { uid: UID, name, fields });
  await push('enter_map', {});
  await push('notify_user_build_change', { builds: [fence] });
  // Reaches into private fields, because only the queue shows that the change has arrived and is
  // being held for the next map. `initMapItemsInfo` adds its builds before it delivers the queue,
  // so `place` finds the fence by its key and adds no second view.
  const { messages } = store() as unknown as { messages: { delayed: unknown[] } };
  await vi.waitFor(() => expect(messages.delayed).toHaveLength(1));
  store().initMapItemsInfo(new pb.sc_enter_map({ builds: [new pb.Build(fence as pb.Build)] }));
  const fences = store()
    .getAllMapItems()
    .filter(({ getTime }) => getTime === fence.getTime);
  expect(fences).toHaveLength(1);
});

test('a late reply that a pick is over shows one message and does not end the next pick', async () => {
  await MapManager.enterWorldMap(LAKE);
  await net.sendAndWait(new pb.cs_start_map_pick_item({ posId: DRIFTWOOD }));
  // Number of the local calendar day since 1970. At UTC+8, local noon is 04:00 UTC, or D + 0.17;
  // minus 0.5 this rounds to D. At UTC-8 it is D + 0.83, which also gives D.
  const day = Math.round(new Date().setHours(12) / 86400000 - 0.5);
  await control('player', { uid: UID, picking: { day, today: { [DRIFTWOOD]: 15 } } });
  await control('delay', { uid: UID, name: 'once_map_pick_item', ms: 300 });
  const { ins } = UserPickManager;
  ins.startPick(DRIFTWOOD, { x: 0, y: 0 });
  const words = vi.spyOn(FloatingWords, 'show');
  const begun = Date.now();
  // Shows `updatePicking` a clock 3.1 and then 6.1 seconds ahead without waiting. It is restored
  // before the next pick starts, which needs the real time.
  const now = vi.spyOn(Date, 'now');
  for (const later of [3100, 6100]) {
    now.mockReturnValue(begun + later);
    ins.updatePicking();
  }
  now.mockRestore();
  ins.startPick(PEBBLES, { x: 0, y: 0 });
  const endings = () => words.mock.calls.filter(([text]) => text === '当前物品已到领取上限！');
  await vi.waitFor(() => expect(endings()).toHaveLength(1));
  // The extra round trip gives another late reply time to arrive before the messages are counted
  // again.
  await net.sendAndWait(new pb.cs_sync_user_online());
  expect(endings()).toHaveLength(1);
  expect(MapManager.isPickingMapItem).toBe(true);
  ins.stopPick();
  expect(MapManager.isPickingMapItem).toBe(false);
});

test('an item to pick keeps its node when other players use up another item, and a tap brings the player to it', async () => {
  await MapManager.enterWorldMap(LAKE).catch(() => {});
  const thing = (posId: number) => getNodeFinder('pick')!(String(posId)) as Sprite | undefined;
  const pebbles = thing(PEBBLES)!;
  // Lists only the pebbles, at their present position, so the driftwood counts as used up.
  const pickItms = [{ posId: PEBBLES, pos: { x: pebbles.x, y: pebbles.y }, remain: 3 }];
  await control('push', { uid: UID, name: 'notify_map_pick_item', fields: { pickItms } });
  await vi.waitUntil(() => !thing(DRIFTWOOD));
  expect(thing(PEBBLES)).toBe(pebbles);

  const flyTo = vi.spyOn(PeopleManager.getInstance(), 'flyTo');
  // The click is fired without a press before it, so the tap flag has to be set by hand.
  MapInfo.lastPressWasTap = true;
  pebbles.event(Events.CLICK);
  await vi.waitUntil(() => MapManager.isPickingMapItem);
  expect(flyTo.mock.calls).toEqual([[placeToPick(pickItms[0].pos)]]);
  UserPickManager.ins.stopPick();
});

test('products that were already collected disappear when the map is reloaded after a reconnect', async () => {
  await MapManager.enterHome(UID);
  const ready = () =>
    store()
      .getAllMapItems()
      .filter(({ mapItemInfo }) => mapItemInfo.hasProducts);
  expect(ready()).not.toEqual([]);
  await net.sendAndWait(new pb.cs_one_click_get_output());
  // The reply to a direct request does not pass through `collectAll`, so the records still show
  // products. Only the reload clears them: it removes flowers missing from the layout and updates
  // the workshops.
  expect(ready()).not.toEqual([]);
  EventManager.event('reconnected');
  await vi.waitUntil(() => ready().length === 0);
});

test('a player can help the same friend again on the next day', async () => {
  const help = new FriendHelp({ getTime: 1, isBusy: true, hasProducts: false } as MapItemInfo);
  const refusal = { id: HELPED_TODAY, desc: '明天再来吧~' };
  await control('fail', { uid: UID, name: 'reduce_friend_product_time', ...refusal });
  await expect(help.help()).rejects.toMatchObject(refusal);
  expect(help.bubbleContent).toBeUndefined();
  // `serverTime` and `DAY` are in seconds, but the clock is set in milliseconds. `restoreAllMocks`
  // does not undo this, so a test added below would run a day ahead.
  setServerClock((serverTime() + DAY) * 1000);
  expect(help.bubbleContent).toBeDefined();
});

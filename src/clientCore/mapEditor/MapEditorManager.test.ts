/*
 * Tests the map editor in a real garden by tapping its buttons as a player would, and compares the
 * client's lists with what the test server received. The garden is entered once and shared: what
 * one test saves, later tests find. Each test starts with the editor open. The helpers select,
 * move or pack items through `MapEditorManager`, so the editor's own rules apply to them.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { holds } from '#clientCore/frame/holds';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { getNodeFinder } from '#clientCore/guide/nodeFinders';
import { MapCamera } from '#clientCore/map/MapCamera';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import { MapManager } from '#clientCore/map/MapManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { pb } from '#pb';
import type { Cell } from '#rules/hexGrid';
import { IN_PACKAGE, ITEM_OPT, ON_MAP } from '#rules/map';
import { enterGarden } from '../../../tests/inGarden';
import { control } from '../../../tests/inPage';
import { MapEditorManager } from './MapEditorManager';
import type { MapEditorView } from './MapEditorView';
import type { MapOperateItem } from './MapOperateItem';

const UID = 5901;
const LILY = 900001;
const LILY_SEED = 2000001;
const FINGER = 1;
const FENCE = 300003;
const LAMP = 300004;
/** Workshops with finished products. */
const [TEA_HOUSE, BAKERY] = [400001, 400005];
const { PLACE, PACK, MOVE } = ITEM_OPT;

const editor = MapEditorManager.getInstance();
const store = () => MapItemsInfoManager.instance;
const view = () => getNodeFinder('mapEditor')!() as MapEditorView;
const until = (check: () => unknown) => vi.waitUntil(check);
const tap = (button: Sprite) => button.event(Events.CLICK);
/**
 * Taps the confirm button of the newest question. The cast only gives the type checker a
 * `btnSure`.
 */
const agree = () =>
  tap((LayerManager.alertLayer.children.findLast((box) => 'btnSure' in box) as MapEditorView).btnSure);
const onMap = (id: number) => store().getFlowerInMapByID(id);
const seeds = () => store().getPackageSeedNum(LILY_SEED);
/** The places of all items on the map, and the counts in the packages. */
const garden = () => ({
  items: store()
    .getAllMapItems()
    .map(({ getTime, row, col, visible }) => `${getTime} ${row} ${col} ${visible}`)
    .sort(),
  seeds: seeds(),
  fences: store().getPackageDecorationNumInById(FENCE),
});

function freeCell({ blockPosArr, putType }: MapItemInfo): Cell {
  const cells = MapManager.mapGridInfoArr.flatMap((line, row) => line.map((_, col) => ({ row, col })));
  return cells.find(({ row, col }) => MapInfo.checkMapItemCanPut(row, col, blockPosArr, putType))!;
}

function takeNew(id: number): void {
  const info = MapItemInfo.createMapItemInfoByID(id);
  editor.showOperateMapItem(info, freeCell(info));
}

/**
 * Lifts an item off the map. Its old cells count as free only after it is hidden and the occupied
 * cells are worked out again. The final `false` says that the item is not from the package, so
 * nothing is taken from stock and no second item follows it.
 */
function pickUp(info: MapItemInfo): void {
  store().getMapItemInMap(info.getTime)!.hideMapItem();
  MapManager.refreshMapOccupyState();
  editor.showOperateMapItem(info, undefined, false);
}

function move(info: MapItemInfo): void {
  // Searched while the item still occupies its old cells, so that it really moves.
  const { row, col } = freeCell(info);
  const { x, y } = MapInfo.calPositionByRowAndCol(row, col);
  pickUp(info);
  editor.mapItemChangePos(x, y);
  editor.startDragOperateMapItem(FINGER);
  tap(view().btnSure);
}

function pack(info: MapItemInfo): void {
  pickUp(info);
  tap(view().btnMoveToPackage);
}

async function save(): Promise<pb.cs_map_build_opt> {
  tap(view().btnSave);
  // The editor closes only after the server has accepted the save.
  await until(() => !MapInfo.mapEditState);
  const received: { name: string; fields: pb.cs_map_build_opt }[] = await (
    await fetch(`/control/messages?uid=${UID}`)
  ).json();
  // A successful save requests no layout afterwards, so the last message of this name is the save
  // itself.
  return received.findLast(({ name }) => name === 'map_build_opt')!.fields;
}

beforeAll(async () => {
  await enterGarden(UID, {});
  await until(() => seeds() > 0 && !holds.input.held);
  // Harvest two ripe flowers to make room for new ones.
  const ripe = store()
    .getAllFlowerInMap()
    .filter(({ hasProducts }) => hasProducts)
    .slice(0, 2);
  const itemInfo = ripe.map((info) => info.createOptInfo(ITEM_OPT.HARVEST));
  const { builds } = await net.sendAndWait(new pb.cs_map_build_produce_opt({ itemInfo }));
  for (const build of builds) store().refreshOneProducingState(build);
});
beforeEach(() => editor.showUI());
// Returns a selected item but does not undo placed, moved or packed ones. A test with unsaved
// changes must therefore discard them itself.
afterEach(() => editor.leaveMap());

test('undo restores moved and packed items and removes new ones', async () => {
  const before = garden();
  move(onMap(LAMP)[0]);
  pack(onMap(FENCE)[0]);
  takeNew(LILY);
  tap(view().btnSure);
  // Two seeds are gone: one for the placed lily and one for the next lily, which is selected
  // automatically.
  expect([seeds(), editor.checkHaveOperateTarget()]).toEqual([before.seeds - 2, true]);
  tap(view().btnUndo);
  agree();
  await vi.waitFor(() => expect(garden()).toEqual(before));
  // Input stays blocked until the server's layout and the packages have arrived. The editor
  // remains open after that.
  await until(() => !holds.input.held);
  expect([MapInfo.mapEditState, editor.checkHaveOperateTarget()]).toEqual([true, false]);
});

test('closing without saving restores the layout at once, and its late reply changes nothing in a reopened editor', async () => {
  const before = garden();
  pack(onMap(FENCE)[0]);
  takeNew(FENCE);
  tap(view().btnSure);
  move(onMap(LAMP)[0]);
  // Holds back the layout that closing requests, so that it arrives after the editor is open
  // again.
  await control('delay', { uid: UID, name: 'map_build_opt', ms: 200 });
  tap(view().btnHide);
  agree();
  // Nothing is awaited since the tap, so this state comes from the client's own undo and not from
  // the server.
  expect(garden()).toEqual(before);

  editor.showUI();
  takeNew(LILY);
  tap(view().btnSure);
  const edited = garden();
  await control('delay', { uid: UID, name: 'get_flower_exp_info', ms: 400 });
  // Serves as a clock: this reply takes 400 ms, so the layout delayed by 200 ms has arrived before
  // the check.
  await net.sendAndWait(new pb.cs_get_flower_exp_info());
  expect(garden()).toEqual(edited);
  tap(view().btnHide);
  agree();
  await store().checkBuildingsInPackage();
});

test('saving sends each item once, packed ones first, and returns the selected item to the package', async () => {
  const [seedsBefore, [b, d], [c]] = [seeds(), onMap(FENCE), onMap(LAMP)];
  takeNew(LILY);
  tap(view().btnSure);
  move(b);
  move(c);
  pack(d);
  // `b` was moved before, yet only its packing may be sent.
  pack(b);
  takeNew(FENCE);
  tap(view().btnSure);
  // This fence was never saved, so packing it removes its record and the server hears nothing of
  // it.
  pack(onMap(FENCE).find(({ isTemporary }) => isTemporary)!);
  // Still selected when saving starts, so its seed must go back.
  takeNew(LILY);
  const { itemInfo } = await save();
  // The entry with 0 is the new lily.
  expect(itemInfo.map(({ getTime = 0, opt = 0 }) => [getTime, opt])).toEqual([
    [d.getTime, PACK],
    [b.getTime, PACK],
    [0, PLACE],
    [c.getTime, MOVE],
  ]);
  // Only the first lily stays planted, which costs one seed. The two fences are `b` and `d`.
  expect(garden()).toMatchObject({ seeds: seedsBefore - 1, fences: 2 });
});

test('the next decoration is unmirrored and in view, on the third cell down to the right if none of them has room', () => {
  const { selected } = view() as unknown as { selected: MapOperateItem };
  const last = MapItemInfo.createMapItemInfoByID(FENCE);
  // Uses the two fences that the previous test left in the package: one is placed, the other
  // follows.
  editor.showOperateMapItem(last, freeCell(last));
  tap(view().btnReverse);
  // Forces the fence into the map's corner, whether or not it has room there.
  Object.assign(selected, { cell: { row: 0, col: 0 }, buildingCanPutFlag: true });
  // Moves the view to the far corner, so that the next fence is visible only if the editor scrolls
  // back to it.
  MapCamera.lookAt(MapInfo.mapWidth, MapInfo.mapHeight);
  tap(view().btnSure);
  expect(last.isReverse).toBe(true);
  expect(MapCamera.boundRect).toMatchObject(MapCamera.toStage(selected.x, selected.y));
  expect(selected).toMatchObject({ cell: { row: 1, col: 3 }, isReverse: false, buildingCanPutFlag: false });
  // The place is not free, so the tap is refused and the fence stays selected.
  tap(view().btnSure);
  expect(editor.checkHaveOperateTarget()).toBe(true);
  tap(view().btnHide);
  agree();
  return store().checkBuildingsInPackage();
});

test('a planted flower cannot be packed, and returns to its cell on cancel', () => {
  const before = garden();
  pack(store().getAllFlowerInMap()[0]);
  expect(editor.checkHaveOperateTarget()).toBe(true);
  editor.mapItemChangePos(500, 500);
  editor.startDragOperateMapItem(FINGER);
  tap(view().btnCancel);
  expect(garden()).toEqual(before);
  // With no changes to undo, this button closes the editor without a question.
  tap(view().btnUndo);
  expect(MapInfo.mapEditState).toBe(false);
});

test('the guide finds the tab, the first decoration and each flower that needs water', () => {
  const targetsOf = (objectName: string) => {
    const targets: unknown[] = [];
    guide.setSource(() => ({ moduleName: 'mapEdit', objectName }));
    // The array is also the listener's owner, so `offAllCaller` removes this listener alone.
    EventManager.on(globalEvent.NEW_PLAYER_GUIDE_DRAW_HOLE_INFO, targets, (target) => targets.push(target));
    EventManager.event(globalEvent.NEW_PLAYER_GUIDE_SHOW_MASK_UI);
    EventManager.offAllCaller(targets);
    guide.setSource(() => ({}));
    return targets.length;
  };
  tap(view().mcTab_2);
  const waiting = store()
    .getAllFlowerInMap()
    .filter(({ flowerNeedWater }) => flowerNeedWater > 0).length;
  // With no thirsty flower, the `watering` check below would expect 0 and prove nothing.
  expect(waiting).toBeGreaterThan(0);
  expect(['tabDec', 'firstDec', 'btnSave', 'watering', ''].map(targetsOf)).toEqual([1, 1, 1, waiting, 0]);
});

test('a tap on the map moves the selected item, but not while the guide controls the editor', () => {
  const { selected } = view() as unknown as { selected: MapOperateItem };
  takeNew(LILY);
  const placeAfterTap = () => {
    LayerManager.mapLayer.event(Events.MOUSE_DOWN, {
      stageX: 400,
      stageY: 200,
      target: LayerManager.mapLayer,
    });
    return { x: selected.x, y: selected.y };
  };
  const before = { x: selected.x, y: selected.y };
  // A guide step for this module is enough to block the tap. The empty step below ends the guide's
  // control.
  guide.setSource(() => ({ moduleName: 'mapEdit' }));
  expect(placeAfterTap()).toEqual(before);
  guide.setSource(() => ({}));
  expect(placeAfterTap()).not.toEqual(before);
});

test('the products of a workshop are collected before it is packed; if that fails, it stays selected', async () => {
  const house = store().getBuildingInfoByID(TEA_HOUSE)!;
  // Makes the collection fail once. The second tap on the pack button succeeds.
  await control('fail', { uid: UID, name: 'map_build_produce_opt', id: 0, desc: '收不了' });
  pack(house);
  await until(() => !holds.input.held);
  // Collecting from another workshop must leave the selected one as it is.
  await store().getProduction(store().getBuildingInfoByID(BAKERY)!.getTime);
  expect([house.putState, editor.checkHaveOperateTarget()]).toEqual([ON_MAP, true]);

  tap(view().btnMoveToPackage);
  await until(() => !editor.checkHaveOperateTarget());
  // The save names the workshop in `reset`, because its products were collected during this
  // session.
  expect(await save()).toMatchObject({ reset: [house.getTime] });
  expect([store().getBuildingsInPackage(), house.produceTotalNum]).toEqual([[house], 0]);

  // The workshop is now saved as packed, so undoing its placement must return it to the package.
  editor.showUI();
  editor.showOperateMapItem(house, freeCell(house));
  tap(view().btnSure);
  tap(view().btnUndo);
  agree();
  await until(() => !holds.input.held && house.putState === IN_PACKAGE);
  expect(onMap(TEA_HOUSE)).toEqual([]);
});

/*
 * Checks where tips and their buttons lead, using the real tables, layers and lock rules but no
 * real travel or screens. The setup runs once, and its last step creates the one tip that all
 * tests share. Jumps start at `ToolTip.gotoMod` or at a button of the tip, and end in spies that
 * record the calls. Before each test, the recorded calls, the alert layer and the current map are
 * reset.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { AdventureManager } from '#clientCore/adventure/AdventureManager';
import { stageProgress } from '#clientCore/adventure/stageProgress';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { setUpFrame } from '#clientCore/frame/setUpFrame';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapManager } from '#clientCore/map/MapManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import { BaseModule } from '#core/base/BaseModule';
import { registerComponents } from '#core/component/registerComponents';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { MAP_TYPE } from '#rules/map';
import { enterAs } from '../../../tests/inPage';
import { goToRequiredMap } from '../../client/goToRequiredMap';
import { ToolTip } from './ToolTip';

const TABLES = [
  'itemBag',
  'materialBag',
  'itemCloth',
  'uiUrl',
  'shop',
  'characterLevel',
  'manageBuildingId',
  'manageBuildingFormula',
] as const;
const uid = 6851;

/**
 * The mocked functions resolve at once, so a jump runs to its end without loading a screen or
 * changing the map. `closeAll` is only watched and still does its work.
 */
const open = vi.spyOn(ModuleManager, 'open').mockResolvedValue(new BaseModule());
const closeAll = vi.spyOn(ModuleManager, 'closeAllOpenModule');
const enterHome = vi.spyOn(MapManager, 'enterHome').mockResolvedValue(true);
const openFamily = vi.spyOn(FamilyMgr.ins, 'openFamily').mockResolvedValue();

beforeAll(async () => {
  registerComponents();
  await stage.start(document.body);
  await setUpFrame();
  await enterAs(uid);
  await Promise.all([...TABLES.map((table) => xls.load(table)), AdventureManager.instance.loadXml()]);
  await AdventureManager.instance.updateAllByType(0);
  ItemsInfo.setUp();
  LocalInfo.uid = uid;
  LocalInfo.userInfo.userLv = 10;
  await SystemOpenManager.ins.setup(stageProgress);
  // Has to run before any tip is used, because `showTips` and `hideTips` read the tip that is
  // created here.
  ToolTip.setup(goToRequiredMap);
});
beforeEach(() => {
  // Clears only the recorded calls. The mocked results set above stay in place.
  vi.clearAllMocks();
  LayerManager.alertLayer.removeChildren();
  Object.assign(MapInfo, { type: MAP_TYPE.WORLD, mapData: '' });
});

// Without `opened`, no screen may open. `home` and `family` are the expected numbers of trips to
// those maps.
test.each([
  { what: 'a feature without a parameter', id: 13, opened: ['orderSystem.OrderSystemModule', undefined] },
  {
    what: 'the table row contains the parameter, even if it is 0',
    id: 58,
    opened: ['rechargeActivity.RechargeActivityModule', 0],
  },
  {
    what: 'the screen for potions opens with the first fairy',
    id: 10,
    opened: ['foster.FosterModule', 1410001],
  },
  {
    what: 'the production screen gets the given parameter',
    id: 15,
    home: 1,
    opened: ['produce.ProduceModule', 400001],
  },
  { what: 'a family feature first opens the family map', id: 43, family: 1 },
])('a jump: $what', async ({ id, home = 0, family = 0, opened }) => {
  // Each jump gets a card, but only feature 15 may pass it on. The row of feature 58 holds the
  // text "0", which is not empty, so it is parsed to the number 0 and not dropped.
  ToolTip.gotoMod(id, 400001);
  await vi.waitFor(() => expect(open.mock.calls).toEqual(opened ? [opened] : []));
  expect([closeAll, enterHome, openFamily].map(({ mock }) => mock.calls.length)).toEqual([1, home, family]);
});

// An id without a named table row returns before the lock check, so the three jumps give only one
// lock message, for system 8. That system is opened again for the tests that follow.
test('a jump to a locked or unknown feature closes and opens nothing', () => {
  const words = vi.spyOn(SystemOpenManager.ins, 'showLockInfo');
  SystemOpenManager.ins.debugOpen(8, false);
  for (const id of [13, 67, 999]) ToolTip.gotoMod(id);
  SystemOpenManager.ins.debugOpen(8, true);
  expect(words.mock.calls).toEqual([[8]]);
  expect(closeAll).not.toHaveBeenCalled();
  expect(open).not.toHaveBeenCalled();
});

test('a tip shows next to its item until a press elsewhere, and its buttons open features', async () => {
  const item = LayerManager.mainLayer.addChild(new Sprite());
  item.size(100, 100).pos(1200, 700);
  const { tips } = ToolTip;
  const press = (target: Sprite) => stage.event(Events.MOUSE_DOWN, { target });
  // The node is valid, so it is the kind of the item, a role, that prevents the tip.
  ToolTip.showTips(item, { id: 1410001 });
  expect(tips.displayed).toBe(false);

  ToolTip.addTips(item, { id: 700001 });
  // Replaces the handler of the line before, so a click shows only the tip of the second item.
  ToolTip.addTips(item, { id: 820001 });
  item.event(Events.CLICK);
  expect(tips.list.array).toEqual([{ text: '精灵能量', moduleId: 48 }]);
  expect(tips.x + tips.width).toBeLessThanOrEqual(1200);
  expect(tips.y + tips.height).toBeLessThanOrEqual(stage.height);
  press(item);
  press(tips.list);
  expect(tips.displayed).toBe(true);
  press(stage);
  expect(tips.displayed).toBe(false);

  ToolTip.showTips(item, { id: 700001 });
  // The button passes on the card of the item in the tip. `go` has to look it up before it jumps.
  tips.list.mouseHandler!({ type: Events.CLICK } as never, 0, 'btnGo');
  expect(tips.displayed).toBe(false);
  await vi.waitFor(() => expect(open.mock.lastCall).toEqual(['produce.ProduceModule', 400001]));

  ToolTip.showTips(item, { id: 700001 });
  // Removing the node from the stage hides its tip too, without a press.
  item.removeSelf();
  expect(tips.displayed).toBe(false);
  ToolTip.removeTips(item);
  item.event(Events.CLICK);
  expect(tips.displayed).toBe(false);
});

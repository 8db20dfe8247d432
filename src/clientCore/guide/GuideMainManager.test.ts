/*
 * Plays lessons of the guide in a loaded garden. A test usually jumps to a step, then acts as the
 * player or the server would, with taps, reported states, events or error messages, and compares
 * the position, written as lesson and step. The position 99-1 stands for a guide that has ended.
 * All tests share one manager and one stage, so after each test the current lesson is ended and
 * the open screens are closed.
 */
import { Ticker } from 'pixi.js';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import * as alert from '#clientCore/alert/alert';
import { SystemOpenPanel } from '#clientCore/alert/SystemOpenPanel';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapInfo } from '#clientCore/map/MapInfo';
import type { BaseModule } from '#core/base/BaseModule';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { Events } from '#engine/Events';
import type { List } from '#engine/List';
import { hitTest, SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { enterGarden } from '../../../tests/inGarden';
import { GuideAppBean } from '../../client/beans/GuideAppBean';
import { findNode } from './findNode';
import { GuideMainManager } from './GuideMainManager';
import type { GuideOverlay } from './GuideOverlay';

const manager = GuideMainManager.instance;
const position = () => `${manager.curGuideInfo.mainID}-${manager.curGuideInfo.stepID}`;
const overlay = () => LayerManager.guideLayer.getChildByName<GuideOverlay>('overlay');

/** Taps the middle of a node. Another node that covers it gets the tap instead. */
function tap(thing: Sprite): void {
  // The tap goes to whatever lies on top at this point, so a test fails if the overlay wrongly
  // covers a button or lets a tap through.
  const point = thing.localToGlobal(thing.width / 2, thing.height / 2);
  const hit = hitTest(stage, point)!;
  const event = new SpriteEvent(Events.CLICK, hit, point.x, point.y, new PointerEvent('pointerup'));
  // The event is passed by hand to the hit node and then to each parent, so listeners on
  // containers hear it too.
  for (let node: Sprite | null = hit; node; node = node.parent) node.event(Events.CLICK, event);
}

function startAt(main: number, step: number): void {
  // `skipStep` only sets the position here; `startGuide` then runs the step.
  manager.skipStep(main, step);
  manager.startGuide();
}

beforeAll(async () => {
  await enterGarden(46001, { guide: { isPupil: true } });
  GlobalConfig.isGuideOpen = true;
  manager.setUp();
});

afterEach(() => {
  manager.setPartGuideCompleteState();
  ModuleManager.closeAllOpenModule();
});

test('a player on another map is asked to go home, and nothing else continues the new guide', async () => {
  await ModuleManager.open('task.TaskModule');
  startAt(1, 4);
  // Level 5 leads to lesson 6, which replaces the step at which the test started.
  LocalInfo.userInfo.userLv = 5;
  const away = vi.spyOn(MapInfo, 'isSelfHome', 'get').mockReturnValue(false);
  manager.checkGuideByLevelUp();
  // A tap on the text, a reported action and a cleared highlight would move other steps on. None
  // of them may do so while the player is away.
  tap(overlay()!.txtNpcWord);
  guide.reportAction('clickActIcon');
  guide.highlight(null);
  expect([position(), overlay()!.txtNpcWord.text]).toEqual(['6-1', '快点击这里返回自己的家园吧！']);

  away.mockRestore();
  // Going home keeps the position, but closes the open screen and hides the request to return.
  tap(overlay()!.btnBackHome);
  expect([position(), ModuleManager.curShowModuleNum, overlay()!.mcBack.visible]).toEqual(['6-1', 0, false]);
});

test('a lesson that waits until the player is home starts before the next one, and both start', async () => {
  const away = vi.spyOn(MapInfo, 'isSelfHome', 'get').mockReturnValue(false);
  // Two lessons become due while the player is away. Lesson 14 starts first, and lesson 19 has to
  // wait without being lost.
  LocalInfo.userInfo.userLv = 9;
  manager.checkGuideByLevelUp();
  manager.checkGuideByStageComplete(10108);
  away.mockRestore();
  tap(overlay()!.btnBackHome);
  expect(position()).toBe('14-1');
  // Completing this late step of another lesson gives the waiting lesson 19 its turn.
  startAt(5, 24);
  EventManager.event(globalEvent.NEW_PLAYER_GUIDE_STEP_COM);
  expect(position()).toBe('19-1');
});

test('at home, a new guide waits until a reward is closed, then closes the screens and starts', async () => {
  await ModuleManager.open('task.TaskModule');
  LocalInfo.userInfo.userLv = 5;
  const reward = alert.showReward(GoodsInfo.createArray([{ id: 9900001, cnt: 1 }]))!;
  manager.checkGuideByLevelUp();
  // Enough time passes for the guide to start if it ignored the reward. There must be no overlay
  // yet, and the task screen must still be open.
  await new Promise((resolve) => setTimeout(resolve, 600));
  expect([overlay(), ModuleManager.curShowModuleNum]).toEqual([null, 1]);
  reward.destroy();
  // The guide closes the task screen itself once the reward is gone.
  await vi.waitUntil(() => ModuleManager.curShowModuleNum === 0);
  expect(position()).toBe('6-1');
});

test('after a refusal the guide asks for the previous action again, and ends after several tries', async () => {
  await ModuleManager.open('task.TaskModule');
  const refused = () => {
    startAt(1, 6);
    // An error message from the server stands for the refusal. It leads from 1-6 back to 1-5
    // twice, and the third one ends the guide.
    net.alertErrorCode({ id: 1, desc: '再试一次' });
    return position();
  };
  expect([refused(), refused(), refused()]).toEqual(['1-5', '1-5', '99-1']);
});

test('a player who cannot pay for the clothes of the lesson can leave the cart', async () => {
  // Without any items the player cannot pay, so the list of steps below goes from 10-7 straight to
  // 10-9.
  vi.spyOn(ItemsInfo, 'getItemNum').mockReturnValue(0);
  await ModuleManager.open('sellStore.SellStoreModule');
  startAt(10, 3);
  guide.reportState('sellStoreModuleOpen');
  for (const next of ['10-4', '10-5', '10-6', '10-7', '10-9']) {
    // The overlay may stay hidden for a while after a step changes, and a tap before it appears
    // would miss the hole.
    await vi.waitUntil(() => overlay()?.visible);
    tap(overlay()!.mcRoundMask);
    expect(position()).toBe(next);
  }
  // The cart is a dialog. It has to open after the last tap, and closing it must be possible.
  await vi.waitUntil(() => DialogMgr.ins.curShowPanelNum > 0);
  DialogMgr.ins.closeAllDialog();
  vi.restoreAllMocks();
});

test('a tap on the target of the next step closes the text before it and completes both steps', async () => {
  const screen = await ModuleManager.open('mapExpand.MapExpandModule', 105);
  startAt(5, 5);
  guide.reportState('mapExpandModuleOpen');
  await vi.waitUntil(() => overlay()?.visible);
  const tasks = (screen as BaseModule & { list: List<Sprite & { btnGo: Sprite }> }).list;
  // One tap takes the guide from 5-5, which only shows a text, past 5-6 to 5-7.
  tap(tasks.getCell(0)!.btnGo);
  expect(position()).toBe('5-7');
  // The button must also do its normal work, which is to open this screen.
  await vi.waitUntil(() => ModuleManager.checkModuleOpen('produce'));
});

test('the overlay is hidden while a box covers its target or lies above the overlay', async () => {
  startAt(2, 1);
  await vi.waitUntil(() => overlay()?.visible);
  // The panel is not taken from a return value, so it is looked up by its class in the layer.
  const showNews = () => {
    alert.showSystemOpen(0, [], 5, {});
    return LayerManager.systemLayer.children.find((each) => each instanceof SystemOpenPanel)!;
  };
  // Each kind of box must hide the overlay, and removing the box must bring it back.
  for (const show of [() => alert.showSmall('打扰一下'), showNews]) {
    const box = show();
    await vi.waitUntil(() => !overlay()!.visible);
    box.destroy();
    await vi.waitUntil(() => overlay()!.visible);
  }
});

test('while gains are shown, the overlay is transparent and only its target takes taps', async () => {
  // No screen really opens, and the recorded calls show whether a tap got through to a button.
  const opened = vi.spyOn(ModuleManager, 'open').mockResolvedValue(null!);
  const { systemLayer } = LayerManager;
  startAt(2, 1);
  await vi.waitUntil(() => overlay()?.visible);
  alert.showGains([{ id: 9900001, cnt: 1 }]);
  await vi.waitUntil(() => overlay()!.alpha === 0);
  // This is a copy, so messages that a tap adds or removes show up in the comparison. The copy is
  // also used below to remove them early.
  const words = [...systemLayer.children];
  // Another button, the skip button and the guide's text all lie outside the target and must
  // ignore the tap.
  for (const beside of [findNode('main.btnTask')!, overlay()!.btnSkip, overlay()!.txtNpcWord]) tap(beside);
  expect([position(), opened.mock.calls, systemLayer.children]).toEqual(['2-1', [], words]);
  tap(overlay()!.mcRoundMask);
  expect(position()).toBe('2-2');

  // The overlay also becomes visible again if the messages are removed before their animation ends.
  startAt(2, 1);
  for (const each of words) each.dispose();
  await vi.waitUntil(() => overlay()!.visible && overlay()!.alpha === 1);
  vi.restoreAllMocks();
});

test('the question whether to skip appears above the overlay, and the tap does not complete the step', async () => {
  await ModuleManager.open('task.TaskModule');
  startAt(1, 4);
  guide.reportState('taskModuleOpen');
  // The question box is caught as it is added to the layer, which also proves that it lies there.
  const asked = vi.spyOn(LayerManager.systemLayer, 'addChild');
  tap(overlay()!.btnSkip);
  expect(position()).toBe('1-4');
  const { btnSure } = asked.mock.lastCall![0] as Sprite & { btnSure: Sprite };
  // The box grows while it opens. Waiting for full size makes sure that the tap meets the button
  // where it comes to rest.
  await vi.waitUntil(() => btnSure.parent!.scaleX === 1);
  tap(btnSure);
  expect([position(), manager.isGuideAction, overlay()]).toEqual(['99-1', false, null]);
});

test('a step without a target starts again, and the second time the guide ends, unless the connection was lost', async () => {
  startAt(2, 6);
  // Simulate a hidden tab, in which no frames are drawn.
  Ticker.shared.speed = 0;
  // Six seconds pass without frames. The search for the target must not run out in that time, so
  // the step stays.
  await new Promise((resolve) => setTimeout(resolve, 6000));
  expect(position()).toBe('2-6');
  // The faster ticker shortens the waits for the missing target.
  Ticker.shared.speed = 10;
  await vi.waitUntil(() => position() === '2-1');
  // A lost connection resets the count of failures. The next failure therefore starts the lesson
  // again at 2-1, and only the one after it ends the guide.
  EventManager.event('reconnected');
  startAt(2, 6);
  await vi.waitUntil(() => position() === '2-1');
  startAt(2, 6);
  await vi.waitUntil(() => !manager.isGuideAction);
  // The ticker is shared by all tests, so its normal speed has to be restored.
  Ticker.shared.speed = 1;
});

test.each([
  { lesson: 20, wayBack: '19-7', screen: 'foster.FosterModule', inside: '20-1' },
  { lesson: 21, wayBack: '21-1', screen: 'scienceTree.ScienceTreeModule', inside: '21-2' },
])(
  'a player who left lesson $lesson is led back to its screen, or continues there if it is open',
  async (each) => {
    // The player returns at step 2 of the lesson with its screen closed, so the guide first has to
    // show the way there.
    manager.initGuideStep(each.lesson, 2);
    expect(position()).toBe(each.wayBack);
    await ModuleManager.openUnchecked(each.screen);
    // With the screen open, the same lesson goes on inside it.
    manager.startGuide();
    expect(position()).toBe(each.inside);
  },
);

test('skips the reward of a missing task, and lessons about a locked stage or area', () => {
  // The task for this reward does not exist, so the guide moves on to the next lesson instead of
  // waiting for it.
  startAt(10, 10);
  expect(position()).toBe('11-1');
  startAt(18, 2);
  expect(position()).toBe('99-1');
  manager.setPartGuideCompleteState();
  // A stage number that leads to no lesson must leave the guide ended.
  manager.checkGuideByStageComplete(99999);
  expect(position()).toBe('99-1');
});

test('a guide that is over or switched off shows nothing', async () => {
  // This saved step lies at the end of its lesson, so nothing is left to show.
  manager.initGuideStep(5, 27);
  expect(position()).toBe('99-1');
  // With this setting the guide is switched off at its start. Neither a direct jump to the first
  // step nor a new level may bring it back.
  vi.spyOn(GlobalConfig, 'isIosTest', 'get').mockReturnValue(true);
  await new GuideAppBean().start();
  startAt(1, 1);
  manager.checkGuideByLevelUp();
  expect([position(), manager.isGuideAction]).toEqual(['99-1', false]);
});

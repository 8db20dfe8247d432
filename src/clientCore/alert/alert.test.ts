/*
 * Checks messages, questions, rewards, news panels and purchases together, on a real stage and
 * with a player whose bag has known contents. Most tests call a function of `alert`, tap what
 * appears and then look at the layers, the dialogs or the bag. The tests share one player, so the
 * leaves spent in one test are missing in the next: the last two tests have to run in this order.
 * Queues and layers also outlive a test, which is why many tests end by closing or draining what
 * they started.
 */
import { Ticker } from 'pixi.js';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemBagManager } from '#clientCore/data/ItemBagManager';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { setUpFrame } from '#clientCore/frame/setUpFrame';
import { NoticeInfoManager } from '#clientCore/notice/NoticeInfoManager';
import { registerComponents } from '#core/component/registerComponents';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { hitTest } from '#engine/PointerInput';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { Tween } from '#engine/Tween';
import { enterAs } from '../../../tests/inPage';
import { AlertLeafEnough } from './AlertLeafEnough';
import * as alert from './alert';
import { NoticeBox } from './NoticeBox';
import { QuickBuyPanel } from './QuickBuyPanel';
import { SystemOpenPanel } from './SystemOpenPanel';

const LEAVES = 9900002;
const TEA_HOUSE = 400001;
const STAMINA = 9900006;
const TABLES = ['itemBag', 'materialBag', 'itemCloth', 'uiUrl', 'shop', 'characterLevel'] as const;

beforeAll(async () => {
  registerComponents();
  await stage.start(document.body);
  await setUpFrame();
  await Promise.all(TABLES.map((table) => xls.load(table)));
  ItemsInfo.setUp();
  // The purchases below count on these numbers: two packs of stamina at 40 leaves each reduce 130
  // leaves to 50. The bag is set up only after the player has entered with these items.
  await enterAs(6801, { bags: { items: { [LEAVES]: 130, [STAMINA]: 5 } } });
  await ItemBagManager.setUp();
  NoticeInfoManager.setUp();
  // Speeds up what runs on the shared ticker of Pixi, so that the tests wait less for animations.
  Ticker.shared.speed = 8;
});
beforeEach(() => LayerManager.alertLayer.removeChildren());
afterEach(() => {
  // A test that fails halfway would otherwise leave its fake timers to the next one, whose waits
  // need real time.
  vi.useRealTimers();
  DialogMgr.ins.closeAllDialog();
});

const words = () =>
  LayerManager.alertLayer.children
    .filter(({ name }) => name === 'words')
    .map((each) => (each as unknown as { text: string }).text);
const topDialog = () => DialogMgr.ins.dialogMap.at(-1);
/**
 * Resolves with the panel itself, since `waitUntil` returns the first truthy value. A dialog of
 * another class on top keeps it waiting.
 */
const buyPanel = () =>
  vi.waitUntil(() => topDialog() instanceof QuickBuyPanel && (topDialog() as QuickBuyPanel));
/**
 * Leaves first, then stamina.
 */
const bag = () => [ItemBagManager.getItemNum(LEAVES), ItemBagManager.getItemNum(STAMINA)];

// The empty text is dropped. "first" shows at once, "third" after 800 ms and "second" after 1600
// ms. At 2400 ms nothing waits any more, so "later" shows without delay.
test('messages start one after another, and the newest in the queue comes next', () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  for (const text of ['first', 'second', '', 'third']) alert.showFWords(text);
  expect(words()).toEqual(['first']);
  vi.advanceTimersByTime(799);
  expect(words()).toEqual(['first']);
  vi.advanceTimersByTime(1);
  expect(words()).toEqual(['first', 'third']);
  vi.advanceTimersByTime(1600);
  expect(words()).toEqual(['first', 'third', 'second']);
  alert.showFWords('later');
  expect(words()).toHaveLength(4);
  // Lets the last pause run out, so that the queue is idle again before the real timers return.
  vi.advanceTimersByTime(800);
});

test('a question is answered once and stays until the reply; a tap beside it means no', async () => {
  const caller = { answers: [] as string[] };
  let reply = () => {};
  // Each answer stays pending until the test calls `reply`, like a request to the server.
  const answer = (text: string) =>
    function (this: typeof caller) {
      this.answers.push(text);
      return new Promise<void>((resolve) => (reply = resolve));
    };
  const ask = (options: Parameters<typeof alert.showSmall>[1] = {}) =>
    alert.showSmall('浇水吗？', { callBack: { caller, funArr: [answer('yes'), answer('no')] }, ...options });
  const { alertLayer } = LayerManager;

  const first = ask();
  first.btnSure.event(Events.CLICK);
  // The box is still open here, so these two taps do reach its buttons. They must not add a second
  // answer.
  first.btnSure.event(Events.CLICK);
  first.btnCancel.event(Events.CLICK);
  expect([caller.answers, first.displayed]).toEqual([['yes'], true]);
  reply();
  await vi.waitFor(() => expect(alertLayer.children).toEqual([]));

  Tween.clearAll(ask());
  // The first child is the mask behind the box. A tap on it gives the second answer and closes the
  // box at once, although that answer is still pending.
  alertLayer.children[0].event(Events.CLICK);
  expect([caller.answers, alertLayer.children]).toEqual([['yes', 'no'], []]);

  Tween.clearAll(ask({ clickMaskClose: false }));
  alertLayer.children[0].event(Events.CLICK);
  // The mask and the box both stay.
  expect(alertLayer.children).toHaveLength(2);
});

test('the second tap of a double tap on a question does not reach the screen below; a later one does', async () => {
  const below = LayerManager.mainLayer.addChild(new Sprite().size(stage.width, stage.height));
  const [tapped, agreed] = [vi.fn(), vi.fn()];
  below.on(Events.CLICK, below, tapped);
  const box = alert.showSmall('浇水吗？', { callBack: { funArr: [agreed] } });
  // The button moves during the opening animation, so its place is measured only when the box has
  // come to rest.
  await vi.waitUntil(() => !Tween.isMoving(box));
  const place = box.btnSure.localToGlobal(box.btnSure.width / 2, box.btnSure.height / 2);
  const { x: clientX, y: clientY } = stage.toPage(place.x, place.y);
  const tap = () => {
    // Real pointer events on the canvas are needed here: an event sent straight to the button
    // would skip the search for the node under the finger.
    for (const type of ['pointerdown', 'pointerup'])
      stage.canvas.dispatchEvent(new PointerEvent(type, { clientX, clientY, pointerId: 1 }));
  };

  tap();
  tap();
  expect([agreed.mock.calls.length, tapped.mock.calls.length]).toEqual([1, 0]);
  // Taps again and again, because the test does not fix how long the screen below stays protected.
  await vi.waitFor(() => {
    tap();
    expect(tapped).toHaveBeenCalled();
  });
  below.dispose();
});

test('a reward panel hides the screens below until it is closed, and then runs its callback', async () => {
  const onSeen = vi.fn();
  const show = () => alert.showReward([new GoodsInfo(LEAVES, 3)], '', { callBack: { funArr: [onSeen] } })!;
  const { mainLayer } = LayerManager;
  expect(alert.showReward([])).toBeUndefined();

  const [panel, above] = [show(), show()];
  // This tap comes too early: the panel has only just opened, so it stays and its callback does
  // not run. The loop below repeats the tap until it counts.
  panel.event(Events.CLICK);
  expect([onSeen.mock.calls.length, mainLayer.visible]).toEqual([0, false]);
  await vi.waitFor(() => {
    panel.event(Events.CLICK);
    expect(onSeen).toHaveBeenCalledOnce();
  });
  // The second panel is still open and keeps the main layer hidden.
  expect(mainLayer.visible).toBe(false);
  const closed = vi.fn();
  above.on(Events.CLOSE, closed, closed);
  ModuleManager.closeAllOpenModule();
  // Closing all screens closes the second panel as well, but its callback does not run, so the
  // count stays at 1. Only a player's tap triggers it.
  expect([onSeen.mock.calls.length, closed.mock.calls.length, mainLayer.visible]).toEqual([1, 1, true]);
});

test('rewards and messages wait until the level-up panel is closed; then messages show above the guide', () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const { guideLayer, systemLayer } = LayerManager;
  const overlay = guideLayer.addChild(new Sprite());
  // No battle, story or loading screen is in the way, so the panel opens within this call. The
  // reward and the message below are then put into its list of waiting callbacks.
  alert.showSystemOpen(0, [TEA_HOUSE], 5, {});
  const panel = alert.showReward([new GoodsInfo(LEAVES, 3)])!;
  alert.showFWords('恭喜获得 仙豆 x100');
  const shown = () => [panel.displayed, systemLayer.getChildByName('words') !== null];
  expect(shown()).toEqual([false, false]);
  const news = systemLayer.children.find((each) => each instanceof SystemOpenPanel)!;
  const { list } = news;
  // Sends the click to the node that a finger would hit at the middle of the goods list, so the
  // list must not keep the panel from closing.
  const tap = () => hitTest(stage, list.localToGlobal(list.width / 2, list.height / 2))!.event(Events.CLICK);
  tap();
  expect(shown(), 'after a tap during the opening animation').toEqual([false, false]);
  // Stops the opening animation, after which a tap closes the panel. Its removal from the stage
  // runs the waiting callbacks.
  Tween.clearAll(news);
  tap();
  expect(shown()).toEqual([true, true]);
  overlay.dispose();
  ModuleManager.closeAllOpenModule();
  vi.advanceTimersByTime(800);
});

// During a battle, `afterClosed` runs its handler at once, even though the news panel is already
// in the queue. The panel itself checks every 250 ms whether the battle is over.
test('the level-up panel waits until a battle is over, but the rewards of the battle do not', async () => {
  const news = () => LayerManager.systemLayer.children.find((each) => each instanceof SystemOpenPanel);
  GlobalConfig.battleCopy = true;
  alert.showSystemOpen(0, [], 5, {});
  const reward = alert.showReward([new GoodsInfo(LEAVES, 3)])!;
  expect([news(), reward.displayed]).toEqual([undefined, true]);
  reward.destroy();
  GlobalConfig.battleCopy = false;
  await vi.waitUntil(news);
  // Also takes the panel out of the static queue. If it stayed there, rewards and messages of
  // later tests would wait for it.
  news()!.destroy();
});

test.each([
  ['does not answer', () => Promise.reject(new TypeError('offline'))],
  ['restarts behind a proxy', async () => new Response('Bad Gateway', { status: 502 })],
])('the page is not reloaded while the server %s', async (_, answer) => {
  // Each call creates a new response, as the body of a response can be read only once.
  const fetched = vi.spyOn(window, 'fetch').mockImplementation(answer);
  const box = () => LayerManager.systemLayer.children.find((each) => each instanceof NoticeBox);
  alert.showRestart('the server has gone');
  const first = box()!;
  first.btnSure.event(Events.CLICK);
  expect(box()).toBeUndefined();
  // A tap closes the first box. The failed check of the server then brings up a new one, so the
  // player can try again.
  await vi.waitFor(() => expect(box()).toBeDefined());
  fetched.mockRestore();
  box()!.destroy();
});

test('stamina is sold in packs, up to the daily limit', async () => {
  await alert.alertQuickBuy(LEAVES, 1);
  // The second call comes while the first is still loading its offer, so it must not open another
  // dialog. The offer for leaves from the line above has to give way to the one for stamina.
  const taps = [1, 2].map(() => alert.alertQuickBuy(STAMINA, 3, true));
  await taps[0];
  const first = await buyPanel();
  await taps[1];
  expect(DialogMgr.ins.dialogMap.map((each) => each === first)).toEqual([true]);
  // The 3 missing units are rounded up to a pack of 20, which costs 40 leaves.
  expect([first.txtNum.text, first.txtTotal.text]).toEqual(['20', '40']);
  for (const button of [first.btnSure, first.btnClose]) button.event(Events.CLICK);
  // Before the reply, the player still seems to need more.
  await alert.alertQuickBuy(STAMINA, 3, true);
  expect(DialogMgr.ins.dialogMap.filter((each) => each !== first)).toEqual([]);
  // 130 - 40 = 90 leaves, and 5 + 20 = 25 stamina.
  await vi.waitFor(() => expect(bag()).toEqual([90, 25]));

  await alert.alertQuickBuy(STAMINA, 50, true);
  const second = await buyPanel();
  // The player asks for 50, but only 20 are left for today.
  expect(second.txtNum.text).toBe('20');
  second.btnSure.event(Events.CLICK);
  await vi.waitFor(() => expect(bag()).toEqual([50, 45]));

  DialogMgr.ins.closeAllDialog();
  await alert.alertQuickBuy(STAMINA, 3, true);
  // Nothing remains for today, so a message appears and no dialog opens.
  expect([words().at(-1), DialogMgr.ins.curShowPanelNum]).toEqual(['今天已经买完啦，明天再来吧~', 0]);
});

test('a player without enough currency buys nothing', async () => {
  const dew = 1550002;
  await alert.alertQuickBuy(dew, 1, true);
  (await buyPanel()).btnSure.event(Events.CLICK);
  expect(topDialog()).toBeInstanceOf(AlertLeafEnough);
  // The dew costs 1680 leaves and the player has 50 left from the test before, so the dialog names
  // the missing 1630.
  expect((topDialog() as AlertLeafEnough).txtNum.text).toBe(String(1680 - 50));

  await alert.alertQuickBuy(LEAVES, 7000);
  const panel = await buyPanel();
  panel.btnSure.event(Events.CLICK);
  const box = LayerManager.alertLayer.children.at(-1) as unknown as { txt: { text: string } };
  expect(box.txt.text).toBe('灵豆不足，是否前往补充？');
  // The question lies on the alert layer, so the purchase panel is still the top dialog, and no
  // leaves have been added.
  expect([topDialog(), bag()[0]]).toEqual([panel, 50]);
});

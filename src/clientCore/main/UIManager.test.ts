/*
 * Tests `UIManager` together with the real interfaces in one garden, which is entered once for all
 * tests. The tests drive it through global events, taps and direct calls, then read the views that
 * the node finders return. They share the client's state and run in order, so a test that changes
 * the map, the package size or an open module puts it back before it ends.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { getNodeFinder } from '#clientCore/guide/nodeFinders';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapManager } from '#clientCore/map/MapManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import { BaseModule } from '#core/base/BaseModule';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { Point } from '#engine/Point';
import { hitTest } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { Tween } from '#engine/Tween';
import { pb } from '#pb';
import type { FamilyMainUIUI } from '#ui/main/family/FamilyMainUIUI';
import type { HomeMainUIUI } from '#ui/main/HomeMainUIUI';
import { MainTalkUI } from '#ui/main/MainTalkUI';
import { enterGarden } from '../../../tests/inGarden';
import type { ChatTicker } from './ChatTicker';
import { UIManager } from './UIManager';

const UID = 5601;
const LAST_FEATURE = 19;
const [BEANS, LEAVES, SPIRIT_BEANS, PETALS, TICKETS] = [9900001, 9900002, 9900003, 1540001, 9900005];

/**
 * Takes the last match, which is the message added most recently if several are still on the
 * layer.
 */
const words = () => LayerManager.alertLayer.children.findLast(({ name }) => name === 'words') as any;
/**
 * Asks the finder on each call, because `MainInterface.open` registers its own view under the same
 * name.
 */
const home = () => getNodeFinder('main')!() as ViewOf<typeof HomeMainUIUI>;

beforeAll(() => enterGarden(UID, { bags: { items: { [LEAVES]: 5000 } } }));
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('the ticker shows the last two lines or one emoji, and no lines of a family that the player has left', () => {
  const ticker = LayerManager.uiLayer.children.find(
    (child) => child instanceof viewOf(MainTalkUI),
  ) as ChatTicker;
  const [TEXT, FACE] = [0, 2];
  // The rows build on one another, as the ticker keeps its lines between messages. Type 4 leaves
  // it unchanged, and the two characters of a line break become two spaces.
  const said: [chatType: number, content: string, special: number, shown: string[]][] = [
    // An emoji replaces all lines. This first one removes lines that other players may have written before.
    [1, 'no such face', FACE, ['']],
    [1, 'a', TEXT, ['a']],
    [1, 'b', TEXT, ['a', 'b']],
    [3, 'c\r\nd', TEXT, ['b', 'c  d']],
    [4, 'for one alone', TEXT, ['b', 'c  d']],
    [1, 'no such face', FACE, ['']],
    [5, 'e', TEXT, ['e']],
    [1, 'f', TEXT, ['e', 'f']],
  ];
  for (const [chatType, content, special, shown] of said) {
    UIManager.showSmallChat(new pb.chat_msg_t({ chatType, content, special, sendNick: '<b>' }));
    const lines = [ticker.txChat1, ticker.txChat2].filter(({ visible }) => visible);
    expect(lines.map(({ text }) => text)).toEqual(shown.map((text) => `【<b>】${text}`));
    expect(ticker.imgChat.visible).toBe(special === FACE);
  }
  // The ticker held "e" and "f"; "g" pushes out "e". Leaving the family then removes "g", so "f"
  // stands alone and "e" does not come back.
  UIManager.showSmallChat(new pb.chat_msg_t({ chatType: 3, content: 'g' }));
  EventManager.event('family_changed');
  expect([ticker.txChat1.text, ticker.txChat2.visible]).toEqual(['【<b>】f', false]);
});

test('the currency bar stays above the modules until the last of them has released it', () => {
  const bar = UIManager.commonMoney;
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const state = () => [bar.listMoney.array, bar.parent === LayerManager.upMainLayer];
  // The bar has four places and fills them from the right; 0 marks an empty one.
  const usual = [[0, BEANS, LEAVES, SPIRIT_BEANS], false];
  // Five ids are too many. The bar rejects the whole list instead of cutting it, so the usual
  // currencies stay.
  UIManager.setMoneyIds([BEANS, LEAVES, SPIRIT_BEANS, PETALS, TICKETS]);
  expect(warn).toHaveBeenCalledWith('资源栏目前只支持4个');
  expect(state()).toEqual(usual);

  // Each owner takes over the currencies set just before its `showCoinBox`. Releasing "tip"
  // therefore brings back those of "shop", and releasing "shop" those of the map.
  UIManager.setMoneyIds([LEAVES, TICKETS]);
  UIManager.showCoinBox('shop');
  UIManager.setMoneyIds([PETALS]);
  UIManager.showCoinBox('tip');
  expect(state()).toEqual([[0, 0, 0, PETALS], true]);
  UIManager.releaseCoinBox('tip');
  expect(state()).toEqual([[0, 0, LEAVES, TICKETS], true]);
  UIManager.releaseCoinBox('shop');
  expect(state()).toEqual(usual);

  const screen = new BaseModule();
  UIManager.setMoneyIds([PETALS]);
  UIManager.showCoinBox(screen);
  // Destroying the module releases the bar through the cleanup that `showCoinBox` has registered,
  // without a call of `releaseCoinBox` here.
  screen.destroy();
  expect(state()).toEqual(usual);
});

test('an interface that two owners have closed returns when both have opened it, and is fully visible', () => {
  const told = vi.fn();
  EventManager.on(globalEvent.MAIN_UI_CHANGE_SHOW_STATE, told, told);
  // Fades the interface out as the player would. The last `open` must undo this too, which
  // explains the two notifications: one for hiding, one for showing.
  UIManager.showUIFlag = false;
  UIManager.close('battle');
  UIManager.close('editor');
  UIManager.open('battle');
  expect(home().displayed).toBe(false);
  UIManager.open('editor');
  expect(home()).toMatchObject({ displayed: true, alpha: 1, mouseEnabled: true });
  expect(UIManager.commonMoney).toMatchObject({ visible: true, alpha: 1, mouseEnabled: true });
  expect(UIManager.showUIFlag).toBe(true);
  expect(told).toHaveBeenCalledTimes(2);
});

test('the rainbow countdown is right again after a hidden page had no timers', () => {
  // Fakes just what the countdown needs; the other timers stay real.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
  LocalInfo.rainbowInfo.duration = 63;
  EventManager.event(globalEvent.CHECK_RAINBOW);
  // Moves the clock without firing intervals, like a page that was hidden for a minute. The next
  // tick comes 61 seconds after the start, and 63 - 61 leaves 2.
  vi.setSystemTime(Date.now() + 60_000);
  for (const left of ['00:00:02', '00:00:01', '00:00:00']) {
    vi.advanceTimersByTime(1000);
    expect(home().txRainbowTime.text).toBe(left);
  }
  expect([home().btnRainbow.visible, LocalInfo.rainbowInfo.duration]).toEqual([true, 0]);
  vi.advanceTimersByTime(1000);
  expect(home().btnRainbow.visible).toBe(false);
});

test('products fly into the warehouse, whose gauge stays visible when it is full', async () => {
  const { boxWareIcon, imgPro, txtMaterialNum, mcLeftView } = home();
  const { upMainLayer } = LayerManager;
  const isTuckedIn = () => boxWareIcon.parent === mcLeftView;
  /** Position of the warehouse gauge at the start of each icon's flight. */
  let gaugeAt: number[];
  // Keeps the real method, since the spy replaces it on the layer and must still add the icon.
  const { addChild } = upMainLayer;
  vi.spyOn(upMainLayer, 'addChild').mockImplementation((icon) => {
    gaugeAt.push(boxWareIcon.x);
    return addChild.call(upMainLayer, icon);
  });
  const producer = { mapPosRow: 3, mapPosCol: 4 } as MapItemInfo;
  const collect = (...items: { id: number; cnt: number }[]) =>
    EventManager.event(globalEvent.PRODUCE_GET_PRODUCTION_SUCC, [producer, items]);
  const tea = { id: 700001, cnt: 1 };
  // Pairs the collected products with the number of icons that must fly. Even an empty list makes
  // the gauge slide out and back.
  for (const [items, icons] of [
    [[], 0],
    [[tea], 1],
    [[{ ...tea, cnt: 2 }, tea], 5],
  ] as const) {
    gaugeAt = [];
    collect(...items);
    await vi.waitFor(() => expect(boxWareIcon.x).toBe(20));
    await vi.waitFor(() => expect([isTuckedIn(), upMainLayer.children.length]).toEqual([true, 0]));
    // A position of 20 for all icons proves that none took off before the gauge had arrived.
    expect(gaugeAt).toEqual(Array(icons).fill(20));
  }

  const size = LocalInfo.pkgSize;
  // A package this small is already overfull, so the gauge must show its full state and stay out
  // until it is tapped.
  LocalInfo.pkgSize = 10;
  collect();
  await vi.waitFor(() => expect(imgPro.skin).toBe('main/proUp3.png'));
  expect(txtMaterialNum.text).toMatch(/^\d\d+\/10$/);
  expect([boxWareIcon.x, Tween.isMoving(boxWareIcon)]).toEqual([20, false]);
  LocalInfo.pkgSize = size;
  boxWareIcon.event(Events.CLICK);
  await vi.waitFor(() => expect(isTuckedIn()).toBe(true));
  // The tap has opened the warehouse. If it stayed open, it would change the currency bar in the next tests.
  await vi.waitUntil(() => !ModuleManager.opening);
  ModuleManager.closeAllOpenModule();
});

test('visible buttons leave no gaps, and hidden ones let taps through to the garden', () => {
  const { btnMail, btnAct, btnCharge, boxLuckyDraw, btnLuckyDraw } = home();
  const row: Sprite[] = [btnMail, btnAct, btnCharge, boxLuckyDraw];
  // `btnMail` is hidden below, but its position still anchors the row.
  const start = btnMail.x;
  for (const button of row) button.visible = button !== btnMail && button !== btnCharge;
  // The handler lays out the buttons at once, so the test need not wait for the layout loop. It
  // also sets the visibility of `boxLuckyDraw` itself.
  EventManager.event(globalEvent.SYSTEM_OPEN_MANAGER_INIT_COMPLETE);
  expect([btnAct.x, boxLuckyDraw.x]).toEqual([start, start - 100]);
  btnLuckyDraw.visible = false;
  // The box is still visible here and just its button is hidden, so the box itself must not catch
  // the tap.
  expect(hitTest(boxLuckyDraw, new Point(42, 42))).toBeNull();
});

test("the family's interface shows its name, level and members, and some members may not edit the map", async () => {
  const look = { familyName: '星光小队', declaration: '一起种花', badgeType: 1002, badgeBase: 2003 };
  // The request goes straight to the server, so the test has to store the new family's id itself.
  FamilyMgr.ins.familyId = (await net.sendAndWait(new pb.cs_create_family(look))).fmlInfo!.fmlId;
  await FamilyMgr.ins.openFamily();
  const view = getNodeFinder('main')!() as ViewOf<typeof FamilyMainUIUI>;
  expect([view.txtName.text, view.txtLv.text, view.htmlLine.text]).toEqual(['星光小队', '1', '1/1']);
  expect(UIManager.commonMoney.listMoney.array).toEqual([0, 0, LEAVES, 9900010]);

  // Changes the rank on the client alone. The refusal must come from the client's own check, so
  // the server's list of messages must not contain the request to edit.
  FamilyMgr.ins.svrMsg!.post = 5;
  view.btnEdit.event(Events.CLICK);
  await vi.waitFor(() => expect(words().txt.text).toBe('当前权限不能进行家族布置~'));
  const asked = await (await fetch(`/control/messages?uid=${UID}`)).json();
  expect(asked.map(({ name }: { name: string }) => name)).not.toContain('family_build_opt_status');
  await MapManager.enterHome(UID);
});

test('ten taps open every feature while the interface is hidden', async () => {
  const tap = (sides: string) => {
    for (const side of sides) stage.event(Events.MOUSE_UP, { stageX: side === 'l' ? 100 : 1200 });
  };
  const isOpen = () => SystemOpenManager.ins.getIsOpen(LAST_FEATURE);
  // These taps have no effect, because `onStageClick` ignores taps while the interface is shown.
  tap('lllllrrrrr');
  UIManager.showUIFlag = false;
  // Wrong in turn: four taps on the left instead of five, six instead of five, and a left tap
  // among the right ones.
  for (const wrong of ['llllrrrrrr', 'llllllrrrrr', 'lllllrrrrlr']) tap(wrong);
  expect([isOpen(), UIManager.showUIFlag]).toEqual([false, false]);
  tap('lllllrrrrr');
  expect([isOpen(), UIManager.showUIFlag]).toEqual([true, true]);
});

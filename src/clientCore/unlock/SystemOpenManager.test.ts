/*
 * Checks how levels, stages and server messages open features, and when the guide may react to
 * that. One player and the single manager instance serve the whole run, so open features carry
 * over between tests, and the tests reset the ones they depend on. The message functions are
 * spies. No real panel appears, and `closePanel` plays the part of the player who closes it.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { AdventureManager } from '#clientCore/adventure/AdventureManager';
import { stageProgress } from '#clientCore/adventure/stageProgress';
import { ServerManager } from '#clientCore/channel/ServerManager';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as xls from '#core/xls/xls';
import { lastExpOfLevel } from '#rules/level';
import { control, enterAs } from '../../../tests/inPage';
import { SystemOpenManager } from './SystemOpenManager';

const alert = vi.hoisted(() => ({ showFWords: vi.fn(), showSmall: vi.fn(), showSystemOpen: vi.fn() }));
vi.mock('#clientCore/alert/messages', () => alert);

const uid = 6201;
const system = SystemOpenManager.ins;
/**
 * Goes through LocalInfo rather than calling the manager, so the check is triggered by the
 * level-up event as in the game.
 */
const setLevel = (level: number) =>
  LocalInfo.updateExp(lastExpOfLevel(xls.get('characterLevel').getValues(), level));
/**
 * Runs the second callback of the latest panel, which fires `system_alert_close`. It needs a panel
 * shown since the spies were last cleared.
 */
const closePanel = () => {
  const [, , , { caller, funArr }] = alert.showSystemOpen.mock.lastCall!;
  funArr[1].call(caller);
};

beforeAll(async () => {
  await enterAs(uid);
  const tables = (['characterLevel', 'moduleOpen', 'shop'] as const).map((table) => xls.load(table));
  await Promise.all([...tables, AdventureManager.instance.loadXml()]);
  await AdventureManager.instance.updateAllByType(0);
  // The level must be set before `setup`, which compares every feature with the current level.
  // Until then no feature counts as open, not even feature 1.
  setLevel(1);
  expect(system.getIsOpen(1)).toBe(false);
  await system.setup(stageProgress);
});
beforeEach(() => vi.clearAllMocks());

// Each panel lists the feature, the new items and the level. From 9 to 10, feature 17 opens
// without being named, so the panel has id 0 and shows the items. From 15 to 16 there is just the
// level to announce, and the guide check does not wait for that panel.
test.each([
  { from: 2, to: 3, panels: [[2, [], 3]], opened: [2, 3], guideWaits: true },
  { from: 7, to: 9, panels: [[13, [], 9]], opened: [10, 11, 12, 13, 14, 15, 24, 33], guideWaits: true },
  { from: 9, to: 10, panels: [[0, [400002, 300003], 10]], opened: [17], guideWaits: true },
  { from: 10, to: 11, panels: [[0, [2000004], 11]], opened: [], guideWaits: true },
  { from: 15, to: 16, panels: [[0, [], 16]], opened: [], guideWaits: false },
])('rising from level $from to $to announces what opens', ({ from, to, panels, opened, guideWaits }) => {
  for (const { id } of xls.get('systemTable').getValues()) system.debugOpen(id, false);
  setLevel(from);
  // Reaching `from` may already have opened features, so each one is now set to exactly what its
  // own condition says.
  for (const { id } of xls.get('systemTable').getValues()) system.debugOpen(id, system.checkIsOpen(id));
  // Releases guide checks still waiting from the step to `from`, before `checkGuide` listens.
  // Otherwise they would be counted too.
  EventManager.event('system_alert_close');
  alert.showSystemOpen.mockClear();
  const checkGuide = vi.fn();
  EventManager.on('guide_level_reached', checkGuide, checkGuide);
  expect(opened.some((id) => system.getIsOpen(id))).toBe(false);
  setLevel(to);
  expect(alert.showSystemOpen.mock.calls.map((call) => call.slice(0, 3))).toEqual(panels);
  expect(opened.every((id) => system.getIsOpen(id))).toBe(true);
  expect(checkGuide).toHaveBeenCalledTimes(guideWaits ? 0 : 1);
  closePanel();
  // One call in both cases: a check that has already run must not run again when the panel closes.
  expect(checkGuide).toHaveBeenCalledTimes(1);
  EventManager.offAllCaller(checkGuide);
});

test('every guide check that waits for a panel runs when it closes', () => {
  const checkGuide = vi.fn();
  setLevel(9);
  EventManager.event('system_alert_close');
  EventManager.on('guide_level_reached', checkGuide, checkGuide);
  // Levels 10 and 11 both bring new items, so two checks are waiting when a single close releases
  // them.
  setLevel(10);
  setLevel(11);
  expect(checkGuide).not.toHaveBeenCalled();
  closePanel();
  expect(checkGuide).toHaveBeenCalledTimes(2);
  EventManager.offAllCaller(checkGuide);
});

test('a passed stage unlocks its features, but only a won battle announces them', async () => {
  const stages = Object.fromEntries(Array.from({ length: 8 }, (_, index) => [10101 + index, 1]));
  await control('player', { uid, adventure: { stages } });
  await AdventureManager.instance.updateAllByType(0);
  // Both features open silently here, because `fightSuccFlag` has not been set.
  expect([system.getIsOpen(16), system.getIsOpen(21)]).toEqual([true, true]);
  expect(alert.showSystemOpen).not.toHaveBeenCalled();

  system.debugOpen(16, false);
  system.debugOpen(21, false);
  SystemOpenManager.fightSuccFlag = true;
  // Stands for a won battle in stage 10108. Features 16 and 21 both open, but only 16 gets a
  // panel.
  EventManager.event(globalEvent.ADVENTURE_STAGE_INFO_UPDATE, 10108);
  expect(alert.showSystemOpen.mock.calls.map((call) => call.slice(0, 3))).toEqual([[16, [], 0]]);
  expect(system.getIsOpen(21)).toBe(true);
});

test('the message for a locked feature says what unlocks it', () => {
  for (const id of [17, 22]) system.debugOpen(id, false);
  EventManager.event(globalEvent.SHOW_SYSTEM_LOCK_INFO, 17);
  // Feature 17 guards screen 8, so this gives the same message as the event above.
  expect(system.checkOpenByModuleId(8, true)).toBe(false);
  system.showLockInfo(22);
  // Covers a stage number with two digits: 10110 / 100 rounds down to 101, which leaves chapter 1,
  // and the remainder 10 is the stage.
  xls.get('systemTable').get(22)!.unlockRequire.v2 = 10110;
  system.showLockInfo(22);
  expect(alert.showFWords.mock.calls.flat()).toEqual([
    '等级达到10级后开启！',
    '等级达到10级后开启！',
    '通过主线2-3后开启！',
    '通过主线1-10后开启！',
  ]);
  expect(system.checkOpenByModuleId(9999, true)).toBe(true);
});

test('timed events run within their windows, which the server may change', async () => {
  expect([1, 2, 3, 4, 5, 6, 7, 99].map((id) => system.checkActOver(id))).toEqual(Array(8).fill(false));
  const eventTime = '2020-3-9 8:00:00_2020-04-01 00:00:00';
  // Events 6 and 7 have the same text without times, so only `off` makes the difference between
  // running and over.
  const eventInfo = [
    { id: 5, eventTime, off: 0 },
    { id: 6, eventTime: '无_无', off: 0 },
    { id: 7, eventTime: '无_无', off: 1 },
  ];
  await control('push', { uid, name: 'event_control_info_notify', fields: { eventInfo } });
  // Date counts months from 0, so 2 is March and 3 is April. Dividing by 1000 turns milliseconds
  // into the seconds that the windows use.
  const start = new Date(2020, 2, 9, 8).getTime() / 1000;
  const end = new Date(2020, 3, 1).getTime() / 1000;
  await vi.waitFor(() => expect(system.getActTimeZone(5)).toEqual([start, end]));
  expect(system.checkActOver(6)).toBe(false);
  expect(system.checkActOver(7)).toBe(true);
  // Both ends belong to the window: the event still runs at `end` and is over one second later.
  const isOver = [start - 1, start, end, end + 1].map((now) => {
    ServerManager.curServerTime = now;
    return system.checkActOver(5);
  });
  expect(isOver).toEqual([true, false, false, true]);
});

/*
 * Drives TaskManager through real requests and replaces just the alert module with spies, so the
 * tests can see which alert presents the rewards. Every test logs in its own player with tasks 1
 * to 4 done, waits until task 5 is the single main task, and then acts through TaskManager or
 * sends raw requests with `net`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { EXPERIENCE } from '#rules/item';
import { control, enterAs } from '../../../tests/inPage';
import { TASK_STATE, TaskManager } from './TaskManager';

/**
 * Vitest moves `vi.mock` above the imports, so its factory can only use spies that `vi.hoisted`
 * has created by then.
 */
const alert = vi.hoisted(() => ({
  showFWords: vi.fn(),
  showGains: vi.fn(),
  showReward: vi.fn(),
}));
vi.mock('#clientCore/alert/alert', () => alert);

const TEA = 700001;
const TEA_TASK = 5;
const TABLES = ['taskData', 'itemBag', 'materialBag', 'uiUrl'] as const;

let uid = 6300;
const stateOf = (taskId: number) => TaskManager.getTaskById(taskId)?.state;

/** Logs in a player whose next task is to make tea. */
beforeEach(async () => {
  vi.clearAllMocks();
  const done = { 1: true, 2: true, 3: true, 4: true };
  await enterAs(++uid, { tasks: { done }, bags: { items: { [EXPERIENCE]: 20000 } } });
  await Promise.all(TABLES.map((table) => xls.load(table)));
  ItemsInfo.setUp();
  TaskManager.setUp();
  // `setUp` does not hand back the promise of its first request, so the list is polled until it
  // has arrived.
  await vi.waitFor(() =>
    expect(TaskManager.getMainTalkInfo().map((task) => task.taskid)).toEqual([TEA_TASK]),
  );
});

test('a task is accepted, completed and rewarded once, and then the next one appears', async () => {
  void TaskManager.playAction(TEA_TASK, 'start', false);
  await vi.waitFor(() => expect(stateOf(TEA_TASK)).toBe(TASK_STATE.ACCEPT));
  // The raw request skips the story and the lock in TaskManager. It shows that an accepted but
  // incomplete task is refused.
  const early = net.sendAndWait(new pb.cs_get_task_reward({ taskid: TEA_TASK }), true);
  await expect(early).rejects.toMatchObject({ id: 1208002 });
  await net.sendAndWait(new pb.cs_user_buy_item({ itemId: TEA, itemCnt: 1 }));
  expect(TaskManager.getTaskById(TEA_TASK)).toMatchObject({ state: TASK_STATE.COMPLETE, step: 1 });

  void TaskManager.playAction(TEA_TASK, 'end', false);
  await vi.waitFor(() => expect(alert.showReward).toHaveBeenCalled());
  expect(alert.showReward.mock.lastCall![0]).toContainEqual({ itemID: 9900001, itemNum: 400 });
  // `claim` does not touch the cached list, so task 6 can only appear here through the server's
  // notification.
  expect(TaskManager.getMainTalkInfo().map((task) => task.taskid)).toEqual([TEA_TASK + 1]);
  const again = net.sendAndWait(new pb.cs_get_task_reward({ taskid: TEA_TASK }), true);
  await expect(again).rejects.toMatchObject({ id: 1208002 });
});

test('while a guide runs, rewards are shown as short messages instead of a panel', async () => {
  const tasks = { open: { [TEA_TASK]: { state: TASK_STATE.COMPLETE, base: 0 } } };
  await control('player', { uid, tasks });
  const running = vi.fn(() => true);
  // The guide module outlives the test and keeps this source, so `running` is switched to false
  // below before the next test starts.
  guide.setSource(() => ({}), running);
  void TaskManager.playAction(TEA_TASK, 'end');
  await vi.waitFor(() => expect(alert.showGains).toHaveBeenCalled());
  running.mockReturnValue(false);
  const [gains, before] = alert.showGains.mock.lastCall!;
  expect([gains.length, gains[0], before]).toMatchObject([3, { id: 9900001, cnt: 400 }, '恭喜获得 ']);
  expect(alert.showReward).not.toHaveBeenCalled();
});

test('daily tasks add activity points for the chests, until the next day', async () => {
  const rewarded = Object.fromEntries(
    [3001, 3002, 3003, 3004, 3005].map((id) => [id, { state: TASK_STATE.REWARDED, base: 0 }]),
  );
  await TaskManager.getAllTaskInfo();
  await control('player', { uid, tasks: { open: rewarded } });
  await TaskManager.getAllTaskInfo();
  const active = TaskManager.activeInfo!;
  // The five rewarded tasks add up to 55 points. That reaches the chest at 50, but not those at
  // 100 and 150.
  expect([active.now, active.total, active.rwdInfo.map((each) => each.point)]).toEqual([
    55,
    150,
    [50, 100, 150],
  ]);
  await TaskManager.getActiveReward(4001);
  expect(TaskManager.activeInfo!.rwdInfo.map((each) => each.hasRewarded)).toEqual([true, false, false]);

  // With the saved day set to 0, the next full list must start again with no points and no claimed
  // chests.
  await control('player', { uid, tasks: { day: 0 } });
  await TaskManager.getAllTaskInfo();
  expect(TaskManager.activeInfo!.now).toBe(0);
  expect(TaskManager.activeInfo!.rwdInfo.some((each) => each.hasRewarded)).toBe(false);
});

/*
 * Takes one random event through its three tasks with real requests, and checks after each step
 * what the manager holds; a second test lets the event expire. Each test enters with a new uid and
 * an event that has not begun, so no progress carries over. The manager changes its events on push
 * messages, so these must have been handled by the time a request resolves.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ServerManager } from '#clientCore/channel/ServerManager';
import * as net from '#core/net/net';
import { pb } from '#pb';
import { control, enterAs } from '../../../tests/inPage';
import { RandomEventManager } from './RandomEventManager';

/**
 * The mock factory below runs before the imports, so the function it uses must be hoisted too.
 */
const showReward = vi.hoisted(() => vi.fn());
vi.mock('#clientCore/alert/alert', () => ({ showReward, showFWords: vi.fn() }));

const EVENT = 1002;
const TEA = 700001;
const HONEY = 700002;
const event = () => RandomEventManager.getEventInfoById(EVENT);

let uid = 6400;
beforeEach(async () => {
  showReward.mockClear();
  const soon = Math.floor(Date.now() / 1000) + 24 * 3600 - 60;
  // An end time of 0 means that the task has not begun, and the expiry check ignores it.
  const begun = { eventId: EVENT, taskId: 100201, status: 0, taskEndTime: 0, eventEndTime: soon, choice: 0 };
  await enterAs(++uid, { randomEvents: { running: { [EVENT]: begun } } });
  await RandomEventManager.loadRes();
  // Must follow loadRes, because it groups the rows of a table loaded there.
  RandomEventManager.setUp();
});

test('each task of an event is rewarded, and the last reward depends on the choice in the story', async () => {
  const submit = (choice: number) =>
    net.sendAndWait(new pb.cs_submit_random_event_task({ eventId: EVENT, choice }));
  const begin = () => net.sendAndWait(new pb.cs_random_event_opt({ eventId: EVENT }));

  expect(RandomEventManager.checkCanFinish(EVENT)).toBe(false);
  await begin();
  expect(event()!.taskEndTime).toBeGreaterThan(ServerManager.curServerTime);
  await submit(0);
  expect(RandomEventManager.checkCanFinish(EVENT)).toBe(true);
  await RandomEventManager.getTaskReward(EVENT);
  expect(event()!.taskId).toBe(100202);

  await control('player', { uid, bags: { materials: { [TEA]: 4, [HONEY]: 3 } } });
  await begin();
  expect(RandomEventManager.checkCanFinish(EVENT)).toBe(false);
  // A delivery needs no submit: the purchase alone raises the tea from 4 to 6 and makes the task
  // claimable.
  await net.sendAndWait(new pb.cs_user_buy_item({ itemId: TEA, itemCnt: 2 }));
  expect(event()!.itemInfo.map(({ finish }) => finish)).toEqual([6, 3]);
  expect(RandomEventManager.checkCanFinish(EVENT)).toBe(true);
  await RandomEventManager.getTaskReward(EVENT);
  const { mts } = await net.sendAndWait(new pb.cs_get_all_mts());
  const left = (id: number) => mts.find((each) => each.mtsId === id)?.mtsCnt;
  // Claiming took 5 of the 6 teas and all 3 honeys.
  expect([left(TEA), left(HONEY)]).toEqual([1, 0]);

  await begin();
  // A rejected choice leaves the task open, so the valid one can still follow.
  await expect(submit(3)).rejects.toMatchObject({ id: 1208002 });
  await submit(2);
  const onReply = vi.fn();
  await RandomEventManager.getTaskReward(EVENT, onReply);
  expect(onReply).toHaveBeenCalledOnce();
  expect(showReward.mock.lastCall![0]).toEqual([{ itemID: 9900005, itemNum: 3 }]);
  // After the last task the manager drops the event itself.
  expect(event()).toBeNull();
  await expect(RandomEventManager.getTaskReward(EVENT)).rejects.toMatchObject({ id: 1208002 });
});

test('an expired event is removed within a second', async () => {
  const end = event()!.eventEndTime;
  // Expiry needs a time strictly after the end. Starting one second before it, the event is still
  // there after 1.1 seconds and goes at a following tick.
  ServerManager.curServerTime = end - 1;
  await new Promise((resolve) => setTimeout(resolve, 1100));
  expect(event()).not.toBeNull();
  await vi.waitFor(() => expect(event()).toBeNull());
});

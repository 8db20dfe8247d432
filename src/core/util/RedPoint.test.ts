/*
 * Checks how red points are stored, shown to watchers and refreshed, with a mocked request in
 * place of the server. The table is loaded once, because `setup` reads its ids. `setup` then runs
 * before each test, so no lit points or watchers carry over.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { EventManager } from '../event/EventManager';
import { globalEvent } from '../event/globalEvent';
import * as net from '../net/net';
import * as xls from '../xls/xls';
import { RedPoint } from './RedPoint';

vi.mock('../net/net', () => ({ sendAndWait: vi.fn() }));
const server = vi.mocked(net.sendAndWait);

const [MAIL, TASKS, DAILY] = [4501, 2501, 2502];

beforeAll(() => xls.load('littleRed'));
beforeEach(() => {
  server.mockReset();
  RedPoint.setup();
});

test('each update calls the watchers of red points, with the ids that they registered last', () => {
  const watcher = { onRedChange: vi.fn() };
  RedPoint.regBtn(watcher, [MAIL]);
  RedPoint.regBtn(watcher, [99999]);
  // Id 5 is in both lists and ends up unlit, because the unlit ids are applied last.
  RedPoint.updateAdd([MAIL, 99999, 5], [5]);
  expect(watcher.onRedChange.mock.calls).toEqual([[true]]);
  expect([[5], [], [5, MAIL]].map((ids) => RedPoint.checkShow(ids))).toEqual([false, false, true]);
  RedPoint.setup();
  RedPoint.updateAdd([99999]);
  expect(watcher.onRedChange).toHaveBeenCalledOnce();
});

test('a refresh sets all requested red points as the server replies', async () => {
  const changed = vi.fn();
  EventManager.on(globalEvent.RED_POINT_CHANGED, RedPoint, changed);
  RedPoint.updateAdd([MAIL, TASKS]);
  // The reply names only lit points. TASKS was requested but is missing from it, so it goes out,
  // while MAIL was not requested and stays lit.
  server.mockResolvedValueOnce({ points: [DAILY] });
  await RedPoint.reqRedPointRefreshArr([TASKS, DAILY]);
  expect([MAIL, TASKS, DAILY].map((id) => RedPoint.checkShow([id]))).toEqual([true, false, true]);
  expect(changed.mock.calls).toEqual([[TASKS, DAILY]]);
  expect(RedPoint.reqRedPointRefreshArr([])).toBeUndefined();
  // A failed request throws before anything is updated, so MAIL stays lit and no event is sent.
  server.mockRejectedValueOnce({ id: 0, desc: '' });
  await expect(RedPoint.reqRedPointRefresh(MAIL)).rejects.toBeDefined();
  expect([server.mock.calls.length, changed.mock.calls.length]).toEqual([2, 1]);
  expect(RedPoint.checkShow([MAIL])).toBe(true);
});

/*
 * Checks when `RealManager` stops a player aged 17. Each case logs in at `came` with `before`
 * seconds already played, may go through a silence, and then asks at `now`.
 */
import { beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { EventManager } from '#core/event/EventManager';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { RealManager } from './RealManager';
import { ServerManager } from './ServerManager';

/**
 * Hoisted, because `vi.mock` runs before the imports and needs this object.
 */
const alert = vi.hoisted(() => ({ showSmall: vi.fn(), showFWords: vi.fn(), Btn_Type: {} }));
vi.mock('#clientCore/alert/alert', () => alert);

beforeAll(() => xls.load('holidayInfo'));

/**
 * A time without a zone is local time, which matches the local hours and midnights in
 * `RealManager`.
 */
const at = (time: string) => new Date(time).getTime() / 1000;

// In the case of the break, 3600 s before and 600 s until 10:10 make 4200 s. The 19 minutes after
// 11:50 bring this to 5340 s, just below the 5400 s that stop the player in the second case.
test.each([
  {
    name: 'within the daily limit',
    came: '2026-12-28T10:00',
    now: '2026-12-28T10:29',
    before: 3600,
    may: true,
  },
  {
    name: 'after the daily limit',
    came: '2026-12-28T10:00',
    now: '2026-12-28T10:30',
    before: 3600,
    may: false,
  },
  { name: 'on a holiday', came: '2026-10-01T10:00', now: '2026-10-01T12:59', before: 0, may: true },
  {
    name: 'after the limit on a holiday',
    came: '2026-10-01T10:00',
    now: '2026-10-01T13:00',
    before: 0,
    may: false,
  },
  { name: 'at night', came: '2026-12-28T21:59', now: '2026-12-28T22:00', before: 0, may: false },
  { name: 'the next day', came: '2026-12-27T21:00', now: '2026-12-28T09:29', before: 0, may: false },
  {
    name: 'after a break without a connection',
    came: '2026-12-28T10:00',
    away: ['2026-12-28T10:10', '2026-12-28T11:50'],
    now: '2026-12-28T12:09',
    before: 3600,
    may: true,
  },
  {
    name: 'after a night without a connection',
    came: '2026-12-27T21:00',
    away: ['2026-12-27T21:10', '2026-12-28T08:10'],
    now: '2026-12-28T09:40',
    before: 3600,
    may: false,
  },
])('$name a minor may play on: $may', ({ came, away, now, before, may }) => {
  LocalInfo.age = 17;
  const manager = new RealManager();
  // `setInfo` adds a listener, which would otherwise still react to the events of later cases.
  onTestFinished(() => void EventManager.offAllCaller(manager));
  const curTimestamp = at(came);
  manager.setInfo(new pb.sc_gateway_enter_server({ todayOnline: before, curTimestamp }));
  if (away) {
    const [from, until] = away.map(at);
    // Set before the event, because its handler reads the server time as the end of the silence.
    ServerManager.curServerTime = until;
    EventManager.event('silence_ended', (until - from) * 1000);
  }
  ServerManager.curServerTime = at(now);
  alert.showSmall.mockClear();
  const leave = vi.spyOn(ServerManager, 'leave').mockReset();
  // Asking twice shows that a stopped player gets one box and one disconnection, not two.
  expect([manager.checkPlayGame(), manager.checkPlayGame()]).toEqual([may, may]);
  expect(alert.showSmall).toHaveBeenCalledTimes(may ? 0 : 1);
  expect(
    leave,
    'the connection is closed, so that an open page does not count as playing time',
  ).toHaveBeenCalledTimes(may ? 0 : 1);
});

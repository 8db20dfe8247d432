/*
 * Checks the two-week event window at three levels: the computed dates, the notices to players and
 * the tables served over HTTP. The first two set a fixed date, then compare the window as text;
 * the last runs a real server and derives the expected dates from its clock.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { pb } from '#pb';
import { secondsOfText, textOfSeconds } from '#rules/eventWindow';
import { worldOf } from '../tests/inServer';
import { GameServer } from './core/GameServer';
import { World } from './core/World';
import eventWindow, { fortnightOf } from './eventWindow';

const DAY = 86400;

/**
 * Fakes `Date` alone, so real timers keep working. `Date` counts milliseconds, hence the factor
 * 1000.
 */
const setDate = (text: string) => vi.useFakeTimers({ toFake: ['Date'], now: secondsOfText(text) * 1000 });
afterEach(() => void vi.useRealTimers());

// The last second of a fortnight, the first second of the next, and a window that spans the new
// year.
test.each([
  ['2031-3-2 23:59:59', '2031-02-17 00:00:00', '2031-03-02 23:59:59'],
  ['2031-3-3 0:00:00', '2031-03-03 00:00:00', '2031-03-16 23:59:59'],
  ['2031-1-1 12:00:00', '2030-12-23 00:00:00', '2031-01-05 23:59:59'],
])('at %s the events run from %s to %s', (now, ...window) => {
  setDate(now);
  const { start, end } = fortnightOf(new World());
  expect([start, end].map(textOfSeconds)).toEqual(window);
});

test('players online are told the dates of each new fortnight', () => {
  setDate('2031-3-2 12:00:00');
  const told: pb.sc_event_control_info_notify[] = [];
  const world = worldOf([eventWindow], (_uid, notice) => told.push(notice as (typeof told)[number]));
  world.playerOrNew(1);
  // From noon on the 2nd to noon on the 17th, which passes two starts of a fortnight, so two
  // notices are due.
  world.clock.advance(15 * DAY);
  expect(told.map(({ eventInfo }) => eventInfo[4].eventTime)).toEqual([
    '2031-03-03 00:00:00_2031-03-16 23:59:59',
    '2031-03-17 00:00:00_2031-03-30 23:59:59',
  ]);
});

test('the tables that clients fetch contain the dates of the current fortnight', async () => {
  const server = await GameServer.start();
  const fetched = async (table: string) =>
    (await fetch(`http://127.0.0.1:${server.port}/files/res/config/xls/${table}.json`)).json();
  try {
    // More than 14 days, so the server is in a later fortnight than at its start. Tables computed
    // once at the start would fail here.
    server.world.clock.advance(15 * DAY);
    const { start, end } = fortnightOf(server.world);
    const [openDate, closeDate] = [start, end].map(textOfSeconds);
    expect((await fetched('eventControl'))[6].eventTime).toBe(`${openDate}_${closeDate}`);
    const steps = await fetched('rechargeActivity');
    // The first two steps keep their own closing date, or none. The last one follows the
    // fortnight.
    expect([steps[0], steps[4], steps.at(-1)]).toMatchObject([
      { closeDate: '2020-02-29 00:00:00' },
      { closeDate: '' },
      { openDate, closeDate },
    ]);
  } finally {
    // Runs even if an expectation fails, so that the server does not outlive the test.
    await server.stop();
  }
});

// LUCK is the seed of the start date, the player's sex and all random draws. To run another seed and print each day:
//   LUCK=7 npm test -- server/playthrough/road.test.ts --silent=false
import { expect, onTestFinished, test, vi } from 'vitest';
import { FAIRY_BEANS, VIP_EXPERIENCE } from '#rules/item';
import { SeededRandom } from '#rules/random';
import { GameServer } from '../core/GameServer';
import { type Day, playThrough } from './road';
import { signUp } from './signUp';

const MOST_DAYS = 60;
/** Limit on consecutive days without a finished main task, main stage or expansion. */
const LONGEST_STANDSTILL = 5;
/**
 * Limit on fairy beans at the end: three times the price of all clothes in the store. Players with more beans would
 * have no use for them.
 */
const MOST_SAVINGS = 840_000;

const lineOf = ({ level, power, reached, waitingFor }: Day, index: number) =>
  `day ${index + 1}, level ${level}, power ${power}: ${reached.join(', ') || '-'} | ${waitingFor.join(' ')}`;

test('a new player who pays nothing finishes all main tasks, main stages and expansions', async () => {
  const seeded = new SeededRandom(process.env.LUCK ?? 1);
  // Replace `Math.random` without a spy, because a spy would record millions of calls.
  const { random } = Math;
  Math.random = () => seeded.next();
  vi.useFakeTimers({ toFake: ['Date'], now: seeded.between(Date.UTC(2027, 0), Date.UTC(2031, 0)) });
  const server = await GameServer.start();
  onTestFinished(async () => {
    await server.stop();
    Math.random = random;
    vi.useRealTimers();
  });
  const me = await signUp(server, seeded.pick([1, 2]));

  const { days, ahead } = await playThrough(me, MOST_DAYS);

  console.log(days.map(lineOf).join('\n'));
  expect(ahead).toEqual([]);
  expect(me.count(VIP_EXPERIENCE), 'VIP experience, which only payments give').toBe(0);
  expect(me.count(FAIRY_BEANS)).toBeLessThan(MOST_SAVINGS);
  const standstills = days
    .map(({ reached }) => (reached.length > 0 ? '|' : '.'))
    .join('')
    .split('|');
  expect(Math.max(...standstills.map(({ length }) => length))).toBeLessThanOrEqual(LONGEST_STANDSTILL);
}, 600_000);

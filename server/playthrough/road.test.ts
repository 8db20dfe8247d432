// The luck decides the first day, the player's sex and all draws. Another road, with its diary:
//   LUCK=7 npm test -- server/playthrough/road.test.ts --silent=false
import { expect, onTestFinished, test, vi } from 'vitest';
import { FAIRY_BEANS, VIP_EXPERIENCE } from '#rules/item';
import { SeededRandom } from '#rules/random';
import { GameServer } from '../core/GameServer';
import { type Day, walkTheRoad } from './road';
import { signUp } from './signUp';

const MOST_DAYS = 60;
/** So many days on end may pass without a main task, a main stage or an expansion. */
const LONGEST_STANDSTILL = 5;
/** Three times what the clothing store sells to one player. Who has more can buy anything, and beans are worth nothing. */
const MOST_SAVINGS = 840_000;

const lineOf = ({ level, power, reached, waitingFor }: Day, index: number) =>
  `day ${index + 1}, level ${level}, power ${power}: ${reached.join(', ') || '-'} | ${waitingFor.join(' ')}`;

test('a newcomer who pays nothing reaches the last main task, the last main stage and the last expansion', async () => {
  const seeded = new SeededRandom(process.env.LUCK ?? 1);
  // No spy, which would keep each of millions of calls.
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

  const { days, ahead } = await walkTheRoad(me, MOST_DAYS);

  console.log(days.map(lineOf).join('\n'));
  expect(ahead).toEqual([]);
  expect(me.count(VIP_EXPERIENCE), 'what payments bring').toBe(0);
  expect(me.count(FAIRY_BEANS)).toBeLessThan(MOST_SAVINGS);
  const standstills = days
    .map(({ reached }) => (reached.length > 0 ? '|' : '.'))
    .join('')
    .split('|');
  expect(Math.max(...standstills.map(({ length }) => length))).toBeLessThanOrEqual(LONGEST_STANDSTILL);
}, 600_000);

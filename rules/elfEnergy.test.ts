/*
 * Checks orb refilling with a capped total and a slow clock.
 */
import { expect, test } from 'vitest';
import { energyOf, secondsToNextPoint } from './elfEnergy';

// After 20000 seconds the total caps the energy, but the countdown continues: 120 - 80 = 40.
test.each([
  [-1, 10, 120],
  [0, 10, 120],
  [119, 10, 1],
  [120, 11, 120],
  [20000, 100, 40],
])('%i seconds after its update an orb holds %i, the next point %i seconds away', (elapsed, energy, rest) => {
  const orb = { remain: 10, total: 100, updateTime: 5000 };
  const now = orb.updateTime + elapsed;
  expect([energyOf(orb, now, 120), secondsToNextPoint(orb, now, 120)]).toEqual([energy, rest]);
});

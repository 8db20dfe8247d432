/*
 * Checks growth times and stages, then the levels and yields that harvests bring. Time and yield
 * are rounded down at each step, which the chosen numbers make visible.
 */
import { expect, test } from 'vitest';
import { withBonuses } from './bonus';
import { flowerLevel, growth, harvestCount } from './growth';

// A stage begins at the very second the previous one ends, and the remaining time goes below zero
// after ripening.
test.each([
  { elapsed: 0, stage: 1, rest: 120 },
  { elapsed: 39, stage: 1, rest: 81 },
  { elapsed: 40, stage: 2, rest: 80 },
  { elapsed: 120, stage: 4, rest: 0 },
  { elapsed: 200, stage: 4, rest: -80 },
])('a flower after $elapsed seconds', ({ elapsed, stage, rest }) => {
  expect(growth([40, 40, 40], elapsed, 0, 0, 0)).toEqual({
    totalTime: 120,
    restTime: rest,
    growStage: stage,
  });
});

test('speed-ups shorten every stage, whole seconds each', () => {
  expect(growth([40, 40, 40], 34, 0, 15, 0)).toEqual({ totalTime: 102, restTime: 68, growStage: 2 });
  // The speeds add up to 22 percent: 41 * 0.78 = 31.98 becomes 31 a stage, so 93 and not 95.
  expect(growth([41, 41, 41], 0, 3, 15, 4).totalTime).toBe(93);
});

test('harvests raise a kind level by level, and bonuses its yield', () => {
  const rows = [0, 100, 300].map((plantNum) => ({ plantNum, stackLimit: 0, efficiency: 0 }));
  // Reaching a threshold exactly already raises the level.
  expect([0, 99, 100, 299, 300, 9999].map((count) => flowerLevel(rows, count))).toEqual([1, 1, 2, 2, 3, 3]);
  expect([withBonuses(5), withBonuses(5, 10), withBonuses(5, 10, 5)]).toEqual([5, 6, 6]);
  expect([harvestCount(10, false), harvestCount(10, true), harvestCount(11, true)]).toEqual([10, 9, 9]);
});

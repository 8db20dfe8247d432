/*
 * Checks how total experience splits into a level and the progress within it, at level boundaries
 * and past the end of the table.
 */
import { expect, test } from 'vitest';
import { lastExpOfLevel, levelByExp, vipByExp } from './level';

/**
 * `expneed` is the amount for one level, so the levels start at 0, 100 and 400 points.
 */
const LEVELS = [
  { characterLevel: 1, expneed: 100 },
  { characterLevel: 2, expneed: 300 },
  { characterLevel: 3, expneed: 500 },
];
/**
 * `cost` is a running total, unlike `expneed`: 15 points are 5 into level 1 and 15 short of 30, so
 * progress is 5 / 20.
 */
const VIP = [
  { level: 0, cost: 0 },
  { level: 1, cost: 10 },
  { level: 2, cost: 30 },
];

test.each([
  [0, 1, 0, 100],
  [99, 1, 99, 1],
  [100, 2, 0, 300],
  [399, 2, 299, 1],
  [899, 3, 499, 1],
  [5000, 3, 500, 0],
])('%i experience is level %i', (exp, lv, currExp, nextLvNeed) => {
  expect(levelByExp(LEVELS, exp)).toMatchObject({ lv, currExp, nextLvNeed });
});

test('the last point of a level', () => {
  expect(levelByExp(LEVELS, lastExpOfLevel(LEVELS, 2)).lv).toBe(2);
  expect(levelByExp(LEVELS, lastExpOfLevel(LEVELS, 2) + 1).lv).toBe(3);
});

test.each([
  [0, { lv: 0, currExp: 0, nextLvNeed: 10, expPercent: 0 }],
  [15, { lv: 1, currExp: 5, nextLvNeed: 15, expPercent: 0.25 }],
  [99, { lv: 2, currExp: 69, nextLvNeed: 0, expPercent: 1 }],
])('%i VIP experience', (exp, info) => {
  expect(vipByExp(VIP, exp)).toEqual(info);
});

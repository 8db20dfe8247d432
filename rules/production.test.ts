/*
 * Checks the progress of a production queue and the rounding of times and prices.
 */
import { expect, test } from 'vitest';
import { productTime, queueState, restOfProduct, speedUpCost } from './production';

// A clock 5 seconds behind the start finishes nothing and leaves 3 * 300 + 5 = 905 seconds.
test.each([
  { passed: -5, total: 3, done: 0, rest: 905 },
  { passed: 650, total: 3, done: 2, rest: 250 },
  { passed: 900, total: 3, done: 3, rest: 0 },
  { passed: 5000, total: 3, done: 3, rest: 0 },
  { passed: 650, total: 0, done: 0, rest: 0 },
])('a queue of $total after $passed seconds', ({ passed, total, done, rest }) => {
  const queue = { total, oneTime: 300, beginTime: 1000 };
  expect(queueState(queue, 1000 + passed)).toEqual({ done, restTime: rest });
});

test('hurrying pays for what is left of the product in work', () => {
  // A remainder of 0 means a whole product is still ahead, so 600 gives 300, not 0.
  expect([600, 601, 899].map((rest) => restOfProduct(rest, 300))).toEqual([300, 1, 299]);
  expect([1, 300, 301].map((seconds) => speedUpCost(seconds, 300))).toEqual([1, 1, 2]);
  // The savings add up before they apply: 87% of 120 is 104.4, rounded to 104.
  expect(productTime(120, 9, 4)).toBe(104);
});

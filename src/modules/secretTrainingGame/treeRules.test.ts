/*
 * Checks `nextBranch` by sampling: the shape of one long trunk, then the share of branches on both
 * sides of each time limit.
 */
import { expect, test } from 'vitest';
import { BRANCH, type Branch, nextBranch } from './treeRules';

test('a trunk starts without branches, and neighbours have none on opposite sides', () => {
  const stack: Branch[] = [];
  while (stack.length < 2000) stack.push(nextBranch(stack, 1));
  const trunk = stack.join('');
  expect(trunk).toMatch(/^0{6}.*11.*22/);
  expect(trunk).not.toMatch(/12|21/);
});

test.each([
  [41, 0.2],
  [40, 0.4],
  [21, 0.4],
  [20, 0.6],
])('with %i seconds left the odds of a branch are %f', (seconds, odds) => {
  const plain = Array<Branch>(6).fill(BRANCH.NONE);
  const draws = Array.from({ length: 10000 }, () => nextBranch(plain, seconds));
  // Precision 1 accepts a deviation below 0.05, far more than 10000 draws normally show.
  expect(draws.filter(Boolean).length / draws.length).toBeCloseTo(odds, 1);
});

/*
 * Checks the numbers of splitHits at a critical factor of 2.4, written as a sign and a value per
 * hit.
 */
import { expect, test } from 'vitest';
import { EffectType } from '#rules/scene';
import { AttackType } from '../BattleConstant';
import { splitHits } from './splitHits';

const { DAMAGE, CURE, MISS, NONE } = EffectType;
const SIGNS = {
  [AttackType.DAMAGE]: '-',
  [AttackType.CRIT]: '!',
  [AttackType.MISS]: '?',
  [AttackType.CURE]: '+',
};

// In the fourth row, 500 / 4.8 rounds down to 104, and 104 * 2.4 rounds up to 250.
test.each([
  // type, hits, critical, dodged, total
  [DAMAGE, 3, 1, 0, 1000, '!545 -227 -227'],
  [DAMAGE, 3, 0, 0, 100, '-33 -33 -33'],
  [DAMAGE, 2, 1, 1, 500, '!500 ?0'],
  [DAMAGE, 2, 2, 0, 500, '!250 !250'],
  [MISS, 3, 0, 3, 0, '?0 ?0 ?0'],
  [CURE, 2, 0, 0, 101, '+50 +50'],
  [NONE, 2, 0, 0, 0, ''],
])('effect %i of %i hits, %i critical and %i dodged, for %i', (type, hits, critCnt, dodCnt, num, numbers) => {
  const split = splitHits({ type, num, critCnt, dodCnt }, hits, 2.4);
  // The order is random, so the numbers are sorted, which puts `!` before `-` and `?`.
  expect(
    split
      .map((hit) => SIGNS[hit.type] + hit.value)
      .sort()
      .join(' '),
  ).toBe(numbers);
});

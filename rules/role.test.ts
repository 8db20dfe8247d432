/*
 * Checks `starBonus` with a partial row that has just the columns read for up to two stars.
 */
import { expect, test } from 'vitest';
import { HP, starBonus } from './role';
import type { Row } from './tables';

test('a star brings growth and its own effects, some in per cent of the base', () => {
  const row = {
    starAdd: [100, 130, 160],
    star1Add: [{ v1: 1, v2: HP, v3: 3426 }],
    star2Add: [
      { v1: 2, v2: HP, v3: 10 },
      { v1: 3, v2: HP, v3: 100 },
    ],
  } as Partial<Row<'characterStar'>> as Row<'characterStar'>;
  // Fractions are cut off: 1125 * 30 / 100 = 337.5 gives 337, and 10 per cent gives 112. Kind 3
  // adds nothing.
  expect([0, 1, 2].map((star) => starBonus(row, HP, star, 1125))).toEqual([
    { v1: 0, v2: 0 },
    { v1: 337, v2: 3426 },
    { v1: 675, v2: 112 },
  ]);
});

/*
 * Checks the order of tabs and suits with small hand-made inputs.
 */
import { expect, test } from 'vitest';
import { bySuit, tabsOf } from './order';

test('empty categories get no tab, and other items come last', () => {
  // Index 0 is not a category, and roles (5) come before other items (4).
  expect(tabsOf([[], [], [1], [1], [1], [1]])).toEqual([2, 3, 5, 4]);
  expect(tabsOf([[], [], [], [], [], []])).toEqual([]);
});

test('suits are sorted by the quality of their first piece, equal ones in reverse order', () => {
  const pieces = [
    { id: 'a1', suitId: 30, quality: 3 },
    { id: 'b1', suitId: 10, quality: 3 },
    { id: 'c1', suitId: 20, quality: 4 },
    { id: 'a2', suitId: 30, quality: 5 },
  ];
  // The suits appear as 30, 10, 20 and are reversed to 20, 10, 30. Their first pieces have
  // qualities 4, 3, 3, so the stable sort changes nothing. The 5 of `a2` does not count.
  expect(bySuit(pieces).map((suit) => suit.map(({ id }) => id))).toEqual([['c1'], ['b1'], ['a1', 'a2']]);
});

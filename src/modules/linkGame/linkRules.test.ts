/*
 * Checks how new flowers are chosen and which cells a drag crosses, using plain data without a
 * board or a view.
 */
import { expect, test } from 'vitest';
import { type Chapter, cellAt, cellsAlong, randomBlockIdArr, SIZE } from './linkRules';

const PURPLE = { elementId: 1, longLink: 6, targetId: 101 };
const BLUE = { elementId: 2, longLink: 6, targetId: 102 };
const GROWN_PURPLE = { elementId: 101, longLink: 0, targetId: 0 };
/**
 * Element 101 has weight 0, so a 101 in a result has to come from growth. Element 2 has a
 * `longLink`, but its `v3` of 0 keeps it from growing.
 */
const chapter = {
  elementGroup: [
    { v1: 101, v2: 0, v3: 1 },
    { v1: 1, v2: 1, v3: 1 },
    { v1: 2, v2: 1, v3: 0 },
  ],
} as Chapter;

test.each([
  [PURPLE, 5, 0],
  [PURPLE, 6, 1],
  [PURPLE, 12, 2],
  [BLUE, 12, 0],
  [GROWN_PURPLE, 12, 0],
  [undefined, 12, 0],
])('a chain of %o, %i long, leaves %i grown flowers', (element, length, grown) => {
  const ids = randomBlockIdArr(chapter, length, element);
  expect([ids.length, ids.filter((id) => id > 100).length]).toEqual([length, grown]);
});

test('a grown flower comes in any of the new places', () => {
  // Six flowers contain one 101. In 300 shuffles, the chance that it misses one of the six places
  // is negligible.
  const places = Array.from({ length: 300 }, () => randomBlockIdArr(chapter, 6, PURPLE).indexOf(101));
  expect(new Set(places).size).toBe(6);
});

test.each([
  ['one jump over a row', [72, 72], [500, 72], '00 01 02 03'],
  ['a diagonal, past the corners of others', [72, 72], [230, 210], '00 11'],
  ['the rims of a row', [10, 25], [700, 25], ''],
  ['a way out of the board', [650, 72], [900, 72], '04'],
])('a drag of %s crosses its cells', (_, [x, y], [toX, toY], crossed) => {
  // A cell's side is 145 and its rim 29, so a drag counts from 29 to 116 within a cell. A row
  // crossed at y = 25 therefore yields nothing.
  const cells = cellsAlong(SIZE[0], { x, y }, { x: toX, y: toY });
  expect(cells.map(({ row, col }) => `${row}${col}`).join(' ')).toBe(crossed);
});

test('a point on the right edge of the board is in no cell', () => {
  expect(cellAt(SIZE[0], { x: 725, y: 10 })).toBeNull();
});

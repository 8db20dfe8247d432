/*
 * Checks that points map to the right hexagon and that item footprints keep their shape in odd
 * columns. `cellCentre` serves as the reference for `cellAt`.
 */
import { expect, test } from 'vitest';
import { cellAt, cellCentre, cellsUnder, mirrored, type Offset } from './hexGrid';

test.each([
  [26, 22.5, 0, 0],
  [65, 45, 0, 1],
  [13, 22.5, 0, 0],
  [0, 0, -1, -1],
  [13, 0, -1, -1],
  [45, 2, -1, 1],
  [40, 30, 0, 0],
  [51, 22, 0, 0],
])('the point %d, %d lies in row %d, column %d', (x, y, row, col) => {
  expect(cellAt(x, y)).toEqual({ row, col });
});

// The slack of 0.1 admits points on a shared edge, where both distances are equal, and the slight
// irregularity of a 52 by 45 hexagon.
test('a point lies in the cell whose centre is nearest', () => {
  const distance = (x: number, y: number, row: number, col: number) => {
    const centre = cellCentre(row, col);
    return Math.hypot(x - centre.x, y - centre.y);
  };
  for (let x = 60; x < 260; x += 7)
    for (let y = 60; y < 260; y += 3) {
      const { row, col } = cellAt(x, y);
      // Odd columns sit half a cell lower, so their diagonal neighbours are in the same row and
      // the next; for even columns, the same row and the one before.
      for (const [down, right] of [
        [-1, 0],
        [1, 0],
        [0, -1],
        [0, 1],
        [col % 2 ? 1 : -1, -1],
        [col % 2 ? 1 : -1, 1],
      ])
        expect(distance(x, y, row, col), `${x}, ${y}`).toBeLessThan(
          distance(x, y, row + down, col + right) + 0.1,
        );
    }
});

test('a footprint keeps its shape in odd columns', () => {
  const workshop: Offset[] = [
    [0, 0],
    [-1, 0],
    [-1, 1],
    [0, 1],
    [1, 0],
    [0, -1],
    [-1, -1],
    [0, 2],
    [0, -2],
  ].map(([v1, v2]) => ({ v1, v2 }));
  const under = (col: number) =>
    cellsUnder({ row: 5, col }, workshop).map((cell) => `${cell.row},${cell.col}`);
  expect(under(4)).toEqual(['5,4', '4,4', '4,5', '5,5', '6,4', '5,3', '4,3', '5,6', '5,2']);
  // From an odd column, an odd `v2` adds a row: {-1, 1} gives 4,5 from column 4 but 5,6 from
  // column 5.
  expect(under(5)).toEqual(['5,5', '4,5', '5,6', '6,6', '6,5', '6,4', '5,4', '5,7', '5,3']);
  expect(mirrored([{ v1: 0, v2: 1 }])).toEqual([{ v1: 0, v2: -1 }]);
});

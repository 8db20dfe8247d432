/*
 * Checks how `gridFor` sizes a grid to a picture, and that `putGrid` leaves the entries of other
 * maps alone.
 */
import { expect, test } from 'vitest';
import { type GridFile, gridFor, putGrid } from './gridFile';

test.each([
  [4102, 2350, 51, 105],
  [26, 68, 1, 1],
  [25, 68, 1, 0],
  [0, 0, 0, undefined],
])('a picture of %i by %i has %i rows of %s cells', (width, height, rows, columns) => {
  const grid = gridFor([], 1, width, height);
  expect([grid.length, grid[0]?.length]).toEqual([rows, columns]);
});

test('a stored grid is cut or padded to the picture, and saving replaces only its own entry', () => {
  const file: GridFile = [{ mapID: '1', gridInfo: [[1, 2, 3]] }];
  // A picture of 70 by 120 holds two rows of two cells, so code 3 is cut and the second row is
  // filled with 0.
  const grid = gridFor(file, 1, 70, 120);
  putGrid(file, 2, [[-5]]);
  putGrid(file, 1, grid);
  expect(JSON.stringify(file)).toBe('[{"mapID":"1","gridInfo":[[1,2],[0,0]]},{"mapID":2,"gridInfo":[[-5]]}]');
});

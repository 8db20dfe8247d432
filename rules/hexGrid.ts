/**
 * The placement grid of homes and family maps: hexagons with a flat top and bottom, in columns that interlock.
 * Odd columns are half a cell lower than even ones.
 */
export interface Cell {
  row: number;
  col: number;
}

/**
 * Position of a cell that an item covers, relative to the item's first cell: `v1` rows down and `v2` columns to the
 * right. It applies to items whose first cell is in an even column.
 */
export interface Offset {
  v1: number;
  v2: number;
}

export const CELL_WIDTH = 52;
export const CELL_HEIGHT = 45;
/** Distance between the centres of neighbouring columns. */
export const COLUMN_WIDTH = 39;
/** The width of the slanted part on either side. */
const SLANT = CELL_WIDTH / 4;

const isOdd = (number: number) => number % 2 !== 0;

export function cellCentre(row: number, col: number): { x: number; y: number } {
  return {
    x: col * COLUMN_WIDTH + CELL_WIDTH / 2,
    y: (row + (isOdd(col) ? 1 : 0.5)) * CELL_HEIGHT,
  };
}

/** Returns the cell at a point. The point and the cell may be outside the map. */
export function cellAt(x: number, y: number): Cell {
  // Each band covers the right half of one column and the left half of the next, with the slanted edges between them.
  const band = Math.floor((x + SLANT) / COLUMN_WIDTH);
  const across = x + SLANT - band * COLUMN_WIDTH;
  const level = Math.floor(y / CELL_HEIGHT);
  const down = y - level * CELL_HEIGHT;
  const isLower = down >= CELL_HEIGHT / 2;

  const depth = (isLower ? down - CELL_HEIGHT / 2 : down) / Math.sqrt(3);
  const leansRight = isOdd(band) === isLower;
  const isRight =
    across > 2 * SLANT ||
    (across >= SLANT && (leansRight ? 2 * SLANT - across < depth : across - SLANT >= depth));
  const col = isRight ? band : band - 1;
  return { row: isOdd(col) && !isLower ? level - 1 : level, col };
}

/** Returns the cells that an item covers. The first argument is the item's first cell. */
export function cellsUnder({ row, col }: Cell, offsets: readonly Offset[]): Cell[] {
  return offsets.map(({ v1, v2 }) => ({
    row: row + v1 + (isOdd(col) && isOdd(v2) ? 1 : 0),
    col: col + v2,
  }));
}

export const mirrored = (offsets: readonly Offset[]): Offset[] =>
  offsets.map(({ v1, v2 }) => ({ v1, v2: -v2 || 0 }));

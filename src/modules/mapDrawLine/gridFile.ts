import { CELL_HEIGHT, CELL_WIDTH, COLUMN_WIDTH } from '#rules/hexGrid';

/** The codes of a map's cells, by row and column. */
export type Grid = number[][];
export type GridFile = { mapID: number | string; gridInfo: Grid }[];

const entryOf = (file: GridFile, mapID: number) => file.find((entry) => Number(entry.mapID) === mapID);

/** Returns a map's stored grid. Cuts it, or pads it with 0, to the number of cells that fit into the map's picture. */
export function gridFor(file: GridFile, mapID: number, width: number, height: number): Grid {
  const stored = entryOf(file, mapID)?.gridInfo;
  const rows = Math.floor((height - CELL_HEIGHT / 2) / CELL_HEIGHT);
  const columns = Math.floor((width + COLUMN_WIDTH - CELL_WIDTH / 2) / COLUMN_WIDTH);
  return Array.from({ length: rows }, (_, row) =>
    Array.from({ length: columns }, (_, col) => stored?.[row]?.[col] ?? 0),
  );
}

export function putGrid(file: GridFile, mapID: number, gridInfo: Grid): void {
  const entry = entryOf(file, mapID);
  if (entry) entry.gridInfo = gridInfo;
  else file.push({ mapID, gridInfo });
}

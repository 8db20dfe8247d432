import type { pb } from '#pb';
import { type Cell, cellsUnder, mirrored } from '#rules/hexGrid';
import { FIRST_AREA, HOME_MAP } from '#rules/map';
import { groundOf, isArea } from '#rules/mapGround';
import { row } from '../core/tables';
import { groundOfMap } from '../gardens/ground';

const codes = groundOfMap(HOME_MAP);
const allCells = codes.flatMap((line, row) => line.map((_, col) => ({ row, col })));

const buildingOf = (buildId: number) => row('manageBuildingId', buildId)!;

/** Finds free places for buildings and flowers in a garden. */
export class Ground {
  /** Kind of ground of each cell, or 0 if the cell is locked or occupied. */
  private readonly free: number[][];

  constructor(standing: readonly pb.Build[], openedAreas: readonly number[]) {
    const isOpen = (code: number) => !isArea(code) || code === FIRST_AREA || openedAreas.includes(code);
    this.free = codes.map((line) => line.map((code) => (isOpen(code) ? groundOf(code) : 0)));
    for (const { buildId, pos, attrs } of standing) {
      const { blockPosArr } = buildingOf(buildId);
      const offsets = attrs?.hAttrs?.isReverse ? mirrored(blockPosArr) : blockPosArr;
      this.cover(cellsUnder({ row: pos!.x, col: pos!.y }, offsets));
    }
  }

  /** Occupies the first free place where the building fits, and returns it. */
  take(buildId: number): { x: number; y: number } | undefined {
    const { blockPosArr, mapArea } = buildingOf(buildId);
    const isFree = (cell: Cell) => this.free[cell.row]?.[cell.col] === mapArea;
    const place = allCells.find((cell) => isFree(cell) && cellsUnder(cell, blockPosArr).every(isFree));
    if (!place) return undefined;
    this.cover(cellsUnder(place, blockPosArr));
    return { x: place.row, y: place.col };
  }

  private cover(cells: readonly Cell[]): void {
    for (const cell of cells) if (this.free[cell.row]) this.free[cell.row][cell.col] = 0;
  }
}

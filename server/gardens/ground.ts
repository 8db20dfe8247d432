import { readFileSync } from 'node:fs';
import { cellsUnder, mirrored } from '#rules/hexGrid';
import { gridCodes, groundOf, type MapLayout } from '#rules/mapGround';
import { GameError } from '../core/GameError';
import { row } from '../core/tables';

const WRONG_PLACE = 1102003;

interface Standing {
  buildId: number;
  row: number;
  col: number;
  isReverse: number;
}

export const layoutOfMap = (mapId: number): MapLayout =>
  JSON.parse(readFileSync(new URL(`../../res/map/map_${mapId}/layout.json`, import.meta.url), 'utf8'));

/** Returns the grid of a map, with a code for the ground of each cell. */
export const groundOfMap = (mapId: number) => gridCodes(layoutOfMap(mapId));

const cellsOf = ({ buildId, row: first, col, isReverse }: Standing) => {
  const { blockPosArr } = row('manageBuildingId', buildId)!;
  return cellsUnder({ row: first, col }, isReverse ? mirrored(blockPosArr) : blockPosArr);
};

const nameOf = (cell: { row: number; col: number }) => `${cell.row} ${cell.col}`;

/** Throws unless each item in `placed` is on open ground of the right type, and overlaps none in `standing`. */
export function checkPlaces(
  codes: readonly (readonly number[])[],
  isOpen: (code: number) => boolean,
  placed: readonly Standing[],
  standing: readonly Standing[],
): void {
  const taken = new Set<string>();
  const shared = new Set<string>();
  for (const cell of standing.flatMap(cellsOf).map(nameOf)) (taken.has(cell) ? shared : taken).add(cell);
  for (const item of placed) {
    const { mapArea } = row('manageBuildingId', item.buildId)!;
    const isFine = (cell: { row: number; col: number }) => {
      const code = codes[cell.row]?.[cell.col] ?? 0;
      return isOpen(code) && groundOf(code) === mapArea && !shared.has(nameOf(cell));
    };
    if (!cellsOf(item).every(isFine)) throw new GameError(WRONG_PLACE);
  }
}

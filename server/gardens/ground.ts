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

/** The codes of a map's placement grid. */
export const groundOfMap = (mapId: number) => gridCodes(layoutOfMap(mapId));

const cellsOf = ({ buildId, row: first, col, isReverse }: Standing) => {
  const { blockPosArr } = row('manageBuildingId', buildId)!;
  return cellsUnder({ row: first, col }, isReverse ? mirrored(blockPosArr) : blockPosArr);
};

/** Items stand on open ground of their kind, beside each other. */
export function checkPlace(
  codes: readonly (readonly number[])[],
  isOpen: (code: number) => boolean,
  item: Standing,
  others: readonly Standing[],
): void {
  const { mapArea } = row('manageBuildingId', item.buildId)!;
  const taken = new Set(others.flatMap(cellsOf).map((cell) => `${cell.row} ${cell.col}`));
  const isFree = (cell: { row: number; col: number }) => {
    const code = codes[cell.row]?.[cell.col] ?? 0;
    return isOpen(code) && groundOf(code) === mapArea && !taken.has(`${cell.row} ${cell.col}`);
  };
  if (!cellsOf(item).every(isFree)) throw new GameError(WRONG_PLACE);
}

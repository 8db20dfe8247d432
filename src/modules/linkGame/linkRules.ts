import { shuffled } from '#core/util/shuffled';
import type * as xls from '#core/xls/xls';
import { drawByWeight } from '#rules/random';

export type Chapter = xls.Row<'gameLinkChapter'>;
export type Element = Omit<xls.Row<'gameLinkElement'>, 'elementName'>;

export interface Cell {
  row: number;
  col: number;
}

export interface Spot {
  x: number;
  y: number;
}

export interface Grid {
  mapW: number;
  mapH: number;
  /** The side of a cell. */
  size: number;
}

export const SIZE: readonly Grid[] = [
  { mapW: 5, mapH: 4, size: 145 },
  { mapW: 6, mapH: 5, size: 116 },
  { mapW: 7, mapH: 6, size: 97 },
];

export const BLOCK_DROP_TIME = 200;
/** The id of a grown element is its base element's id plus this. */
export const GROWN = 100;
/**
 * The width of the rim of a cell, as a share of the cell's side. A drag has no effect there, which leaves room for
 * diagonal moves.
 */
const RIM = 0.2;
const SAMPLE_STEP = 4;

export const flowerSkin = (id: number) => `linkGame/${id}.png`;

/** Returns the kind and the number of the grown flowers that replace a chain, or null if its element does not grow. */
export function growthOf(
  chapter: Chapter,
  element: Element,
  length: number,
): { id: number; count: number } | null {
  const grows =
    element.longLink > 0 && chapter.elementGroup.some(({ v1, v3 }) => v1 === element.elementId && v3 === 1);
  return grows ? { id: element.targetId, count: Math.floor(length / element.longLink) } : null;
}

/**
 * Chooses `count` new flowers at random, by their weights. If they replace a chain of the element `removed`, the grown
 * flowers of that chain are among them.
 */
export function randomBlockIdArr(chapter: Chapter, count: number, removed?: Element): number[] {
  const growth = removed && growthOf(chapter, removed, count);
  return shuffled(
    Array.from({ length: count }, (_, index) =>
      growth && index < growth.count ? growth.id : drawByWeight(chapter.elementGroup, ({ v2 }) => v2)!.v1,
    ),
  );
}

export function checkIsNear(one: Cell, other: Cell): boolean {
  return Math.abs(one.row - other.row) < 2 && Math.abs(one.col - other.col) < 2;
}

export function cellAt({ mapW, mapH, size }: Grid, { x, y }: Spot): Cell | null {
  const [row, col] = [Math.floor(y / size), Math.floor(x / size)];
  return row >= 0 && row < mapH && col >= 0 && col < mapW ? { row, col } : null;
}

export const middleOf = ({ size }: Grid, { row, col }: Cell): Spot => ({
  x: (col + 0.5) * size,
  y: (row + 0.5) * size,
});

/** The cells that a drag crosses near their middles, in order. A fast drag crosses several cells between two events. */
export function cellsAlong(grid: Grid, from: Spot, to: Spot): Cell[] {
  const steps = Math.max(1, Math.ceil(Math.hypot(to.x - from.x, to.y - from.y) / SAMPLE_STEP));
  const reach = grid.size * (0.5 - RIM);
  const cells: Cell[] = [];
  for (let step = 1; step <= steps; step++) {
    const spot = {
      x: from.x + ((to.x - from.x) * step) / steps,
      y: from.y + ((to.y - from.y) * step) / steps,
    };
    const cell = cellAt(grid, spot);
    const last = cells.at(-1);
    if (!cell || (cell.row === last?.row && cell.col === last.col)) continue;
    const { x, y } = middleOf(grid, cell);
    if (Math.abs(spot.x - x) <= reach && Math.abs(spot.y - y) <= reach) cells.push(cell);
  }
  return cells;
}

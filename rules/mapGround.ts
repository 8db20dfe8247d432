import { CELL_HEIGHT, COLUMN_WIDTH, cellCentre } from './hexGrid';

/**
 * Layout of a map, from `res/map/map_<id>/layout.json`: where there is land, water and sky, and which areas an
 * expansion opens. The picture of the ground and the codes of the placement grid are both made from it.
 */
export interface MapLayout {
  size: [width: number, height: number];
  theme: string;
  /** Lower edge of the sky, or 0 if the map shows no sky. */
  horizon: number;
  /** Roads. Each is a list of the points through which it leads. */
  paths: [x: number, y: number][][];
  /**
   * Areas, each with its code and its parts. The parts are ovals: centre, half the width, half the height. Where ovals
   * overlap, the last one counts. Code 0 marks places where players cannot build, because the map has fixed parts
   * there.
   */
  areas: { code: number; ovals: [x: number, y: number, halfWidth: number, halfHeight: number][] }[];
  /** Decorative pictures. `x` and `y` are the middle of the lower edge. */
  sights?: [emoji: string, x: number, y: number, size: number][];
}

export const LAND = 1;
export const WATER = 2;
export const SKY = 3;

/** Distance in pixels from the middle of a figure down to its feet. Messages contain the position of the middle. */
export const FEET = 84;

/** Whether a code names an area that an expansion opens. All other ground is open from the start. */
export const isArea = (code: number) => code >= 100;

/** Returns the kind of ground for an area code, or 0 if nothing can be built there. */
export const groundOf = (code: number) => (code === 1 ? LAND : isArea(code) ? Math.floor(code / 100) : 0);

/** Returns the area code at a point of the map, or undefined outside all areas. */
export function areaAt(layout: MapLayout, x: number, y: number): number | undefined {
  for (const { code, ovals } of layout.areas.toReversed())
    for (const [middleX, middleY, halfWidth, halfHeight] of ovals)
      if (((x - middleX) / halfWidth) ** 2 + ((y - middleY) / halfHeight) ** 2 <= 1) return code;
  return undefined;
}

/** Area code at a place of the map, or 0 if nothing may be built there. */
export const codeAt = (layout: MapLayout, x: number, y: number) => areaAt(layout, x, y) ?? 0;

/** Returns the area codes of all cells that lie completely on the map, row by row. */
export function gridCodes(layout: MapLayout): number[][] {
  const [width, height] = layout.size;
  const columns = Math.floor(width / COLUMN_WIDTH - 1 / 3);
  const rows = Math.floor(height / CELL_HEIGHT - 1 / 2);
  return Array.from({ length: rows }, (_, row) =>
    Array.from({ length: columns }, (_, col) => {
      const { x, y } = cellCentre(row, col);
      return codeAt(layout, x, y);
    }),
  );
}

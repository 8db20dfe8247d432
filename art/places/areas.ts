import { cellCentre } from '#rules/hexGrid';
import { gridCodes, groundOf, LAND } from '#rules/mapGround';
import { SeededRandom } from '#rules/random';
import { type Drawing, place } from '../svg';
import { layoutOf } from './ground';
import { grass, puff, shrub } from './growth';
import { THEMES } from './themes';

/** The rectangle round all cells of an area. */
function areaBox(codes: number[][], area: number) {
  const cells = codes.flatMap((line, row) =>
    line.flatMap((code, column) => (code === area ? [cellCentre(row, column)] : [])),
  );
  const xs = cells.map(({ x }) => x);
  const ys = cells.map(({ y }) => y);
  return {
    cells,
    left: Math.min(...xs) - 100,
    top: Math.min(...ys) - 80,
    right: Math.max(...xs) + 100,
    bottom: Math.max(...ys) + 50,
  };
}

const HOME = 1;

/** How far wild plants and clouds reach from their position: to the sides, up and down. */
const REACH = { shrub: [48, 46, 12], grass: [16, 18, 3], cloud: [80, 48, 20] } as const;

/** Plants or clouds that cover an area that is not open yet, from back to front, and the rectangle round them. */
function growthOf(codes: number[][], area: number) {
  const random = new SeededRandom(`area${area}`);
  const isLand = groundOf(area) === LAND;
  const growth = areaBox(codes, area)
    .cells.filter(() => random.next() < (isLand ? 0.34 : 0.3))
    .sort((a, b) => a.y - b.y)
    .map(({ x, y }) => {
      const size = random.between(0.8, 1.3);
      if (!isLand) return { x, y, size, reach: REACH.cloud, body: puff(x, y, size * 0.8) };
      const isShrub = random.next() < 0.55;
      const plant = isShrub ? shrub(random.pick(THEMES.meadow.trees)) : grass('#6FAE46');
      const foot = { x, y: y + 12 };
      const reach = isShrub ? REACH.shrub : REACH.grass;
      return { ...foot, size, reach, body: place(plant, { ...foot, scale: size }) };
    });
  const left = Math.min(...growth.map(({ x, size, reach: [side] }) => x - side * size));
  const right = Math.max(...growth.map(({ x, size, reach: [side] }) => x + side * size));
  const top = Math.min(...growth.map(({ y, size, reach: [, up] }) => y - up * size));
  const bottom = Math.max(...growth.map(({ y, size, reach: [, , down] }) => y + down * size));
  const view = [left, top, right - left, bottom - top].map(Math.ceil) as [number, number, number, number];
  return { body: growth.map(({ body }) => body).join(''), view };
}

/** The cover of an area that is not open yet: wild plants on land, a bank of clouds over water and sky. */
export function wilderness(area: number): Drawing {
  const codes = gridCodes(layoutOf(HOME));
  if (areaBox(codes, area).cells.length === 0) return { width: 1, height: 1, body: '' };
  const { body, view } = growthOf(codes, area);
  return { width: view[2], height: view[3], view, body };
}

/** Light on the area that the player has chosen to open. */
export function areaLight(area: number): Drawing {
  const { cells, left, top, right, bottom } = areaBox(gridCodes(layoutOf(HOME)), area);
  if (cells.length === 0) return { width: 1, height: 1, body: '' };
  const patch = (radius: number) =>
    cells
      .map(
        ({ x, y }) =>
          `M${x - radius} ${y} a${radius} ${radius} 0 1 0 ${2 * radius} 0 a${radius} ${radius} 0 1 0 ${-2 * radius} 0`,
      )
      .join('');
  const body = [46, 34].map((radius) => `<path d="${patch(radius)}" fill="#FFF3A8" opacity=".32"/>`);
  return {
    width: right - left,
    height: bottom - top,
    view: [left, top, right - left, bottom - top],
    body: body.join(''),
  };
}

/** A fountain marks the place where three opened areas meet. */
const LANDMARK = [2740, 870];

/** Returns the position of both pictures of each area on the map, and the size of the first. */
export function areaPlaces() {
  const codes = gridCodes(layoutOf(HOME));
  const areas = [...new Set(codes.flat())].filter((code) => code >= 100);
  const places = areas.map((area) => {
    const { left, top } = areaBox(codes, area);
    const [x, y, ...size] = growthOf(codes, area).view;
    return [area, { mask: [left, top], deco: [x, y], size }];
  });
  return { ...Object.fromEntries(places), sp_1: { deco: LANDMARK } };
}

/** The placement grids of the maps that can be built on. */
export const mapGrids = () => [HOME, 2].map((mapID) => ({ mapID, gridInfo: gridCodes(layoutOf(mapID)) }));

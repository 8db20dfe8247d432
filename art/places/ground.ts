/*
 * Paints the maps on which players walk and cuts them into pictures. A layout comes from a file or
 * is made up from the map's id; `piecesOf` turns it into pieces with known bounds, which
 * `groundOfMap` caches. `region` then lays the pieces that touch a view over the soil, and tiles
 * and the small overview are both such views. All chance comes from generators seeded with the id,
 * so a map that is painted again after leaving the cache still fits its earlier tiles.
 */
import { readFileSync } from 'node:fs';
import { areaAt, codeAt, FEET, groundOf, LAND, type MapLayout, SKY, WATER } from '#rules/mapGround';
import { SeededRandom } from '#rules/random';
import { type Drawing, glow, gradient, oval, place } from '../svg';
import { allRows, fieldsOf, nameOf } from '../tables';
import { fir, grass, leafTree, rock, shrub, smallFlower, toadstool } from './growth';
import { HILL_FOOT, sky } from './horizon';
import { sight } from './landmarks';
import { around, type Piece } from './pieces';
import { crossing, network, smooth } from './roads';
import type { Point } from './shore';
import { THEMES, type Theme, themeOf } from './themes';
import { waters } from './waters';

/**
 * Everything needed to paint any view of a map. Pieces are in the coordinates of the whole map, so
 * a view only has to select them.
 */
interface Ground {
  layout: MapLayout;
  theme: Theme;
  /** In order from back to front. */
  pieces: Piece[];
}

/** Cache of painted maps, the newest last. */
const grounds = new Map<number, Ground>();
/** Limit on cached maps. The world map shows nine, and a player rarely visits more than two others. */
const MAX_CACHED = 12;

/** Size of the tiles into which a map is cut. */
const TILE = { width: 650, height: 550 };

/**
 * Reads the file on each call. Any failure leads to the plain layout, a file with broken JSON as
 * well as an absent one.
 */
export function layoutOf(id: number): MapLayout {
  try {
    return JSON.parse(readFileSync(new URL(`../../res/map/map_${id}/layout.json`, import.meta.url), 'utf8'));
  } catch {
    return plainLayout(id);
  }
}

/** Layout for a map without a layout file. Players can walk there, but not build. */
function plainLayout(id: number): MapLayout {
  // `mapData` and `groundOfMap` each ask for the layout, so it must come out the same every time.
  // The draws follow the order of the literal below: another `bend()` in the middle changes all
  // that come after it.
  const random = new SeededRandom(`layout${id}`);
  const bend = () => random.between(-160, 160);
  // Roads start and end beyond the edges, at -60 and 2660 for a width of 2600, so that their ends
  // stay out of sight.
  return {
    size: [2600, 1650],
    theme: themeOf(nameOf('map', id)),
    horizon: 360,
    paths: [
      [
        [-60, 1000 + bend()],
        [600, 900],
        [1100, 760],
        [1700, 900 + bend()],
        [2200, 1000],
        [2660, 900 + bend()],
      ],
      [
        [1100, 760],
        [1000 + bend(), 1200],
        [1160, 1720],
      ],
      [
        [1700, 900],
        [1800 + bend(), 620],
        [1700, 350],
      ],
    ],
    areas: [
      {
        code: 200,
        ovals: [
          [random.between(1900, 2200), 1330, 300, 150],
          [2080, 1280, 240, 130],
        ],
      },
    ],
  };
}

function groundOfMap(id: number): Ground {
  let ground = grounds.get(id);
  if (!ground) {
    const layout = layoutOf(id);
    const theme = THEMES[layout.theme] ?? THEMES.meadow;
    ground = { layout, theme, pieces: piecesOf(id, layout, theme) };
    grounds.set(id, ground);
    // A `Map` keeps the order of insertion, so the first key is the oldest painting. Reading a map
    // does not move it back: the thirteenth map drops the first one painted, even if that was just
    // used.
    if (grounds.size > MAX_CACHED) grounds.delete(grounds.keys().next().value!);
  }
  return ground;
}

/** Places where players arrive or collect things. No trees are planted in front of them. */
function pointsToKeepClear(id: number): Point[] {
  const arrival = fieldsOf('map', id)?.bornPos;
  const picks = allRows('mapObject').filter(({ mapId }) => mapId === id);
  return [
    ...(arrival ? [[arrival.v1, arrival.v2 + FEET] as const] : []),
    ...picks.flatMap(({ pos }) => pos.map(({ v1, v2 }) => [v1, v2] as const)),
  ];
}

function piecesOf(id: number, layout: MapLayout, theme: Theme): Piece[] {
  // One generator serves patches, plants and sky in turn. Adding, removing or moving a draw
  // changes everything drawn after it.
  const random = new SeededRandom(`map${id}`);
  const [width, height] = layout.size;
  const everywhere = (body: string): Piece => ({ left: 0, top: 0, right: width, bottom: height, body });
  const roads = layout.paths.map(smooth);
  // A map of 2600 × 1650 gets 72 patches.
  const places = Array.from({ length: Math.round((width * height) / 60000) }, () => {
    const [x, y] = [random.between(0, width), random.between(layout.horizon, height)];
    const [rx, ry] = [random.between(120, 280), random.between(60, 130)];
    return around(x, y, rx, ry, patch(x, y, rx, ry, random.next() < 0.6 ? theme.light : theme.dark));
  });
  const sights = layout.sights ?? [];
  // Spots that plants must avoid. Roads count as the points along their smoothed lines.
  const taken = [
    ...roads.flatMap(({ points }) => points),
    ...sights.map(([, x, y]) => [x, y] as const),
    ...pointsToKeepClear(id),
  ];
  // Painted before the sky although it is placed after it in the list, so the sky's draws come
  // last.
  const growth = plants(random, layout, theme, taken);
  const { horizon } = layout;
  const ways = roads.flatMap(({ points }) => crossing(points, horizon + HILL_FOOT) ?? []);
  // From back to front: patches, roads, water, sky, plants. A horizon of 0 means a map without
  // sky.
  return [
    ...places,
    everywhere(
      network(
        roads.map(({ path }) => path),
        theme,
      ),
    ),
    ...waters(layout, theme),
    ...(horizon ? [sky(random, layout, theme, ways)] : []),
    ...growth,
  ];
}

/** A soft spot of light or shade. */
function patch(x: number, y: number, rx: number, ry: number, colour: string): string {
  const soft = glow(
    [
      [0, colour, 0.75],
      [1, colour, 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  // The gradient's definition travels with the oval, so each view that shows the patch has it too.
  return soft.definition + oval(Math.round(x), Math.round(y), Math.round(rx), Math.round(ry), soft.url);
}

/** A group of flowers of one kind. */
const drift = (random: SeededRandom, colour: string) =>
  Array.from({ length: Math.ceil(random.next() * 4) }, () =>
    place(smallFlower(colour), {
      x: random.between(-26, 26),
      y: random.between(-12, 12),
      scale: random.between(0.7, 1.1),
    }),
  ).join('');

/**
 * Plants on a map. Trees stay off the areas for walking and building. Grass and flowers grow on all land, except on
 * roads and near water.
 */
function plants(random: SeededRandom, layout: MapLayout, theme: Theme, taken: readonly Point[]): Piece[] {
  const [width, height] = layout.size;
  // Vertical distance counts 1.3 times, so a distance of 60 reaches only about 46 up or down.
  const isTaken = (x: number, y: number, distance: number) =>
    taken.some((point) => Math.hypot(point[0] - x, (point[1] - y) * 1.3) < distance);
  const onLand = (x: number, y: number) => {
    const kind = groundOf(codeAt(layout, x, y));
    return kind !== WATER && kind !== SKY;
  };
  const isKeptClear = (x: number, y: number) => {
    const code = areaAt(layout, x, y);
    return code !== undefined && groundOf(code) <= LAND;
  };
  const nearWater = (x: number, y: number) =>
    [-80, 0, 80].some((dx) => [-50, 0, 60].some((dy) => groundOf(codeAt(layout, x + dx, y + dy)) === WATER));
  const standing: { y: number; piece: Piece }[] = [];
  // `reach` sets the bounds by which `region` selects the plant. If it is too small, the plant is
  // cut off at the edge of a tile. The centre is raised by a third because plants grow upwards
  // from `y`.
  const plant = (x: number, y: number, scale: number, reach: number, body: string) =>
    standing.push({ y, piece: around(x, y - reach / 3, reach, reach, place(body, { x, y, scale })) });

  // A try on a bad spot is dropped and not repeated, so the count is an upper limit: 477 for 2600
  // × 1650.
  for (let i = 0; i < (width * height) / 9000; i++) {
    const [x, y] = [random.between(0, width), random.between(layout.horizon + 30, height)];
    const choice = random.next();
    if (!onLand(x, y) || nearWater(x, y) || isTaken(x, y, 60)) continue;
    const scale = random.between(0.8, 1.3);
    if (choice < 0.5) plant(x, y, scale, 30, grass(theme.grass));
    else if (choice < 0.92) plant(x, y, scale, 60, drift(random, random.pick(theme.blossoms)));
    else if (choice < 0.96) plant(x, y, scale, 40, rock());
    else plant(x, y, scale, 40, toadstool());
  }
  // Maps without building land have fewer trees, so that there is room to walk.
  const roomForEach = layout.areas.some(({ code }) => code === LAND) ? 9000 : 30000;
  const trees: Point[] = [];
  // Trees right behind one another would look like one tree with two crowns.
  const isCrowded = (x: number, y: number) =>
    trees.some(([treeX, treeY]) => {
      const [aside, behind] = [Math.abs(treeX - x), Math.abs(treeY - y)];
      // The second test widens the gap for trees in line. One that is 30 aside and 120 behind
      // passes the first with a distance of 182, but still counts as crowded.
      return Math.hypot(aside, behind * 1.5) < 112 || (aside < 44 && behind < 150);
    });
  for (let i = 0; i < (width * height) / roomForEach; i++) {
    // Feet may lie up to 60 below the map, so that crowns reach in over the lower edge.
    const [x, y] = [random.between(0, width), random.between(layout.horizon + 20, height + 60)];
    const tone = random.pick(theme.trees);
    const tree = random.next() < 0.3 ? fir(theme.trees.at(-1)!) : leafTree(tone, random.next() < 0.4);
    const [scale, isTree] = [random.between(0.8, 1.25), random.next() < 0.68];
    // The point 90 higher is tested as well, since the crown covers what lies behind the tree.
    const open = isKeptClear(x, y) || isKeptClear(x, y - 90);
    if (open || !onLand(x, y) || nearWater(x, y) || isTaken(x, y, 90) || isTaken(x, y - 90, 90)) continue;
    if (isCrowded(x, y)) continue;
    // Shrubs are recorded here too, so they keep the same distance as trees.
    trees.push([x, y]);
    plant(x, y, scale, 200, isTree ? tree : shrub(tone));
  }
  // A row of shrubs along the horizon, one every 56 units, with gaps where roads pass. Without a
  // horizon the loop does not run.
  for (let x = 0; layout.horizon && x < width + 60; x += 56) {
    const y = layout.horizon + random.between(8, 26);
    if (!isTaken(x, y, 60)) plant(x, y, random.between(1, 1.5), 70, shrub(random.pick(theme.trees)));
  }
  // Sights are planted without any checks, because the layout fixes their places and `taken` has
  // kept other plants away.
  for (const [name, x, y, size] of layout.sights ?? []) {
    const shadow =
      y > layout.horizon && onLand(x, y)
        ? oval(0, -size * 0.04, size * 0.42, size * 0.08, '#4E7A34', 0.28)
        : '';
    plant(x, y, 1, size * 1.2, shadow + sight(name, size));
  }
  // Sorted by the foot, so that what stands lower on the map covers what is behind it.
  return standing.sort((a, b) => a.y - b.y).map(({ piece }) => piece);
}

/**
 * Paints and caches the whole map if it is not cached yet.
 */
export const themeOfMap = (id: number) => groundOfMap(id).theme;

/** A part of a map, painted at the given size. */
export function region(
  id: number,
  view: readonly [number, number, number, number],
  width: number,
  height: number,
): Drawing {
  const { layout, theme, pieces } = groundOfMap(id);
  const [x, y, viewWidth, viewHeight] = view;
  // A piece across an edge is selected for both tiles, and the filter keeps the order from back to
  // front.
  const seen = pieces.filter(
    (piece) =>
      piece.right > x && piece.left < x + viewWidth && piece.bottom > y && piece.top < y + viewHeight,
  );
  const soil = gradient(theme.ground);
  // The soil always spans the whole map, not just the view, so that its gradient runs on from tile
  // to tile.
  const body = `${soil.definition}<rect width="${layout.size[0]}" height="${layout.size[1]}" fill="${soil.url}"/>${seen.map((piece) => piece.body).join('')}`;
  return { width, height, view, body };
}

/**
 * Row 1 and column 2 show the view that starts at 1300, 550.
 */
export function tile(id: number, row: number, column: number): Drawing {
  const { width, height } = TILE;
  return region(id, [column * width, row * height, width, height], width, height);
}

/** The whole map, small. */
export function overview(id: number, width: number): Drawing {
  const [mapWidth, mapHeight] = layoutOf(id).size;
  return region(id, [0, 0, mapWidth, mapHeight], width, Math.round((width * mapHeight) / mapWidth));
}

/** Size and tiles of a map, for the client. */
export function mapData(id: number) {
  // Rounded up so that a remainder gets its own tile: 2600 × 1650 gives 3 rows and 4 columns.
  const { size } = layoutOf(id);
  return {
    size,
    childSize: [TILE.width, TILE.height],
    row: Math.ceil(size[1] / TILE.height),
    col: Math.ceil(size[0] / TILE.width),
  };
}

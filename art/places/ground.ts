import { readFileSync } from 'node:fs';
import { areaAt, codeAt, groundOf, LAND, type MapLayout, SKY, WATER } from '../../rules/mapGround';
import { Chance } from '../chance';
import { tree } from '../scenes';
import { type Drawing, glow, gradient, oval, place, shape, stroke } from '../svg';
import { nameOf } from '../tables';
import { fir, grass, leafTree, lilyPad, puff, rock, shrub, smallFlower } from './growth';
import { sight } from './landmarks';
import { THEMES, type Theme, themeOf } from './themes';

/** A piece of the ground with the rectangle that it fills, so that a tile draws no more than it shows. */
interface Piece {
  left: number;
  top: number;
  right: number;
  bottom: number;
  body: string;
}

interface Ground {
  layout: MapLayout;
  theme: Theme;
  /** From back to front. */
  pieces: Piece[];
}

type Point = readonly [x: number, y: number];

/** Painted maps, the newest last: a player is seldom on more than two. */
const grounds = new Map<number, Ground>();
const KEPT = 2;

/** The tiles that a map is cut into. */
export const TILE = { width: 650, height: 550 };

export function layoutOf(id: number): MapLayout {
  try {
    return JSON.parse(readFileSync(new URL(`../../res/map/map_${id}/layout.json`, import.meta.url), 'utf8'));
  } catch {
    return plainLayout(id);
  }
}

/** A map to walk on, without places to build. */
function plainLayout(id: number): MapLayout {
  const chance = new Chance(`layout${id}`);
  const bend = () => chance.between(-160, 160);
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
          [chance.between(1900, 2200), 1330, 300, 150],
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
    if (grounds.size > KEPT) grounds.delete(grounds.keys().next().value!);
  }
  return ground;
}

const around = (x: number, y: number, halfWidth: number, halfHeight: number, body: string): Piece => ({
  left: x - halfWidth,
  top: y - halfHeight,
  right: x + halfWidth,
  bottom: y + halfHeight,
  body,
});

function piecesOf(id: number, layout: MapLayout, theme: Theme): Piece[] {
  const chance = new Chance(`map${id}`);
  const [width, height] = layout.size;
  const everywhere = (body: string): Piece => ({ left: 0, top: 0, right: width, bottom: height, body });
  const roads = layout.paths.map(smooth);
  const places = Array.from({ length: Math.round((width * height) / 60000) }, () => {
    const [x, y] = [chance.between(0, width), chance.between(layout.horizon, height)];
    const [rx, ry] = [chance.between(120, 280), chance.between(60, 130)];
    return around(x, y, rx, ry, patch(x, y, rx, ry, chance.next() < 0.6 ? theme.light : theme.dark));
  });
  const sights = layout.sights ?? [];
  const taken = [...roads.flatMap(({ points }) => points), ...sights.map(([, x, y]) => [x, y] as const)];
  const growth = plants(chance, layout, theme, taken);
  return [
    ...places,
    everywhere(
      network(
        roads.map(({ path }) => path),
        theme,
      ),
    ),
    ...waters(layout, theme),
    ...(layout.horizon ? [sky(chance, layout, theme)] : []),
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
  return soft.definition + oval(Math.round(x), Math.round(y), Math.round(rx), Math.round(ry), soft.url);
}

/** A curve through the points, and places along it. */
function smooth(points: readonly Point[]): { path: string; points: Point[] } {
  const at = (index: number) => points[Math.min(Math.max(index, 0), points.length - 1)];
  const along: Point[] = [];
  let path = `M${points[0].join(' ')}`;
  for (let i = 0; i < points.length - 1; i++) {
    const [before, start, end, after] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    const first: Point = [start[0] + (end[0] - before[0]) / 6, start[1] + (end[1] - before[1]) / 6];
    const second: Point = [end[0] - (after[0] - start[0]) / 6, end[1] - (after[1] - start[1]) / 6];
    path += ` C${first.join(' ')} ${second.join(' ')} ${end.join(' ')}`;
    for (let t = 0; t < 1; t += 0.1) {
      const u = 1 - t;
      const mix = (axis: 0 | 1) =>
        u ** 3 * start[axis] +
        3 * u * u * t * first[axis] +
        3 * u * t * t * second[axis] +
        t ** 3 * end[axis];
      along.push([mix(0), mix(1)]);
    }
  }
  return { path, points: along };
}

const ROAD = 70;

/** Every layer of all roads before the next, so that they join where they meet. */
function network(paths: readonly string[], { path: colours }: Theme): string {
  const layer = (colour: string, width: number, opacity = 1) =>
    paths.map((path) => stroke(path, colour, width, opacity)).join('');
  const stones = paths.map(
    (path) =>
      `<path d="${path}" fill="none" stroke="${colours.stones}" stroke-width="7" stroke-dasharray="1 58" stroke-linecap="round" transform="translate(12 10)"/>`,
  );
  return (
    layer(colours.edge, ROAD + 8) +
    layer(colours.base, ROAD) +
    layer(colours.middle, ROAD * 0.55) +
    stones.join('')
  );
}

/** A pond with a wavy shore, from its middle; `grow` widens it. */
function pond([x, y, rx, ry]: readonly number[], grow: number): string {
  const steps = 56;
  const point = (index: number) => {
    const angle = (index / steps) * Math.PI * 2;
    const wave = 1 + Math.sin(angle * 3 + x) * 0.035 + Math.sin(angle * 5 + y) * 0.025;
    return `${Math.round(x + Math.cos(angle) * (rx * wave + grow))} ${Math.round(y + Math.sin(angle) * (ry * wave + grow))}`;
  };
  return `M${Array.from({ length: steps }, (_, index) => point(index)).join(' L')} Z`;
}

/** Lakes grow together where their ovals meet: all shores are drawn first, then all water. */
function waters(layout: MapLayout, theme: Theme): Piece[] {
  const ovals = layout.areas.filter(({ code }) => groundOf(code) === WATER).flatMap(({ ovals }) => ovals);
  if (ovals.length === 0) return [];
  const layer = (grow: number, colour: string, down = 0) =>
    ovals
      .map((each) => shape(pond([each[0], each[1] + down, each[2], each[3]], grow), colour, colour, 6))
      .join('');
  const [deep, open, shine] = theme.water;
  const calm = ovals.map(([x, y, rx, ry]) => {
    const waves =
      stroke(`M${x - rx * 0.6} ${y - ry * 0.2} q20 -8 40 0 t40 0`, '#fff', 5, 0.75) +
      stroke(`M${x + rx * 0.2} ${y + ry * 0.4} q18 -7 36 0 t36 0`, '#fff', 5, 0.75) +
      stroke(`M${x + rx * 0.3} ${y - ry * 0.5} q14 -6 28 0`, '#fff', 5, 0.75);
    const pads =
      place(lilyPad(true), { x: x - rx * 0.76, y: y + ry * 0.36, scale: 1.2 }) +
      place(lilyPad(false), { x: x - rx * 0.62, y: y + ry * 0.56 });
    return waves + pads;
  });
  const body =
    `<g opacity=".55">${layer(44, theme.dark)}</g>` +
    layer(32, theme.path.edge) +
    layer(28, theme.path.base) +
    layer(6, deep) +
    layer(0, open, 8) +
    ovals.map(([x, y, rx, ry]) => oval(x, y - ry * 0.2, rx * 0.7, ry * 0.5, shine, 0.5)).join('') +
    calm.join('');
  const edge = 60;
  return [
    {
      left: Math.min(...ovals.map(([x, , rx]) => x - rx)) - edge,
      right: Math.max(...ovals.map(([x, , rx]) => x + rx)) + edge,
      top: Math.min(...ovals.map(([, y, , ry]) => y - ry)) - edge,
      bottom: Math.max(...ovals.map(([, y, , ry]) => y + ry)) + edge,
      body,
    },
  ];
}

/** Sky with clouds and far hills above the horizon. */
function sky(chance: Chance, { size: [width], horizon }: MapLayout, theme: Theme): Piece {
  const air = gradient(theme.sky);
  const hills = [0.72, 0.86].map((level, row) => {
    const rise = (x: number) => horizon * level + Math.sin(x / (260 - row * 70) + row * 2) * 34;
    let path = `M-10 ${horizon + 20} L-10 ${rise(-10)}`;
    for (let x = 0; x <= width + 40; x += 40) path += ` L${x} ${Math.round(rise(x))}`;
    const woods = Array.from({ length: Math.round(width / 130) }, () => {
      const x = chance.between(0, width);
      return place(tree([theme.light, theme.dark]), {
        x,
        y: rise(x) + 8,
        scale: chance.between(0.2, 0.34) + row * 0.1,
      });
    });
    return woods.join('') + shape(`${path} V${horizon + 20} Z`, [theme.ground[0], theme.light]);
  });
  let clouds = '';
  for (let x = 60; x < width; x += 240)
    clouds += `<g opacity=".8">${puff(x + chance.between(0, 120), chance.between(40, horizon * 0.7), chance.between(0.7, 1.5))}</g>`;
  const body = `${air.definition}<rect x="-10" width="${width + 20}" height="${horizon}" fill="${air.url}"/>${clouds}${hills.join('')}`;
  return { left: 0, top: 0, right: width, bottom: horizon + 20, body };
}

/** Trees frame what is open; grass and flowers grow wherever nobody walks or swims. */
function plants(chance: Chance, layout: MapLayout, theme: Theme, taken: readonly Point[]): Piece[] {
  const [width, height] = layout.size;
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
  const plant = (x: number, y: number, scale: number, reach: number, body: string) =>
    standing.push({ y, piece: around(x, y - reach / 3, reach, reach, place(body, { x, y, scale })) });

  for (let i = 0; i < (width * height) / 9000; i++) {
    const [x, y] = [chance.between(0, width), chance.between(layout.horizon + 30, height)];
    const choice = chance.next();
    if (!onLand(x, y) || nearWater(x, y) || isTaken(x, y, 60)) continue;
    if (choice < 0.5) plant(x, y, chance.between(0.8, 1.3), 30, grass(theme.grass));
    else if (choice < 0.95)
      plant(x, y, chance.between(0.8, 1.4), 30, smallFlower(chance.pick(theme.blossoms)));
    else plant(x, y, chance.between(0.7, 1.2), 40, rock());
  }
  // Where nobody builds, the trees stand so that there is room to walk.
  const roomForEach = layout.areas.some(({ code }) => code === LAND) ? 14000 : 42000;
  for (let i = 0; i < (width * height) / roomForEach; i++) {
    const [x, y] = [chance.between(0, width), chance.between(layout.horizon + 20, height + 60)];
    const tone = chance.pick(theme.trees);
    const tree = chance.next() < 0.3 ? fir(theme.trees.at(-1)!) : leafTree(tone, chance.next() < 0.4);
    const [scale, isTree] = [chance.between(0.8, 1.25), chance.next() < 0.68];
    const open = isKeptClear(x, y) || isKeptClear(x, y - 90);
    if (open || !onLand(x, y) || nearWater(x, y) || isTaken(x, y, 90) || isTaken(x, y - 90, 90)) continue;
    plant(x, y, scale, 200, isTree ? tree : shrub(tone));
  }
  for (let x = 0; layout.horizon && x < width + 60; x += 56) {
    const y = layout.horizon + chance.between(8, 26);
    if (!isTaken(x, y, 60)) plant(x, y, chance.between(1, 1.5), 70, shrub(chance.pick(theme.trees)));
  }
  for (const [name, x, y, size] of layout.sights ?? []) {
    const shadow =
      y > layout.horizon && onLand(x, y)
        ? oval(0, -size * 0.04, size * 0.42, size * 0.08, '#4E7A34', 0.28)
        : '';
    plant(x, y, 1, size * 1.2, shadow + sight(name, size));
  }
  return standing.sort((a, b) => a.y - b.y).map(({ piece }) => piece);
}

/** A part of the ground, painted at a size of its own. */
export function region(
  id: number,
  view: readonly [number, number, number, number],
  width: number,
  height: number,
): Drawing {
  const { layout, theme, pieces } = groundOfMap(id);
  const [x, y, viewWidth, viewHeight] = view;
  const seen = pieces.filter(
    (piece) =>
      piece.right > x && piece.left < x + viewWidth && piece.bottom > y && piece.top < y + viewHeight,
  );
  const soil = gradient(theme.ground);
  const body = `${soil.definition}<rect width="${layout.size[0]}" height="${layout.size[1]}" fill="${soil.url}"/>${seen.map((piece) => piece.body).join('')}`;
  return { width, height, view, body };
}

export function tile(id: number, row: number, column: number): Drawing {
  const { width, height } = TILE;
  return region(id, [column * width, row * height, width, height], width, height);
}

/** The whole map, small. */
export function overview(id: number, width: number): Drawing {
  const [mapWidth, mapHeight] = layoutOf(id).size;
  return region(id, [0, 0, mapWidth, mapHeight], width, Math.round((width * mapHeight) / mapWidth));
}

/** What the client reads of a map's size and tiles. */
export function mapData(id: number) {
  const { size } = layoutOf(id);
  return {
    size,
    childSize: [TILE.width, TILE.height],
    row: Math.ceil(size[1] / TILE.height),
    col: Math.ceil(size[0] / TILE.width),
  };
}

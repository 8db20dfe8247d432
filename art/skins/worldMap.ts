/*
 * Draws a world map of floating islands, their names and the dotted trails between them. The keys
 * of `VIEWS` decide which islands and captions exist, while the trails follow the positions in
 * `PLACES`, so a new place needs an entry in both. An island shows a cut of its map, clipped to
 * the outline of the land, with landmarks on top. Home is the special case: it is listed under its
 * entry but shows the ground of another map, and it has a cottage.
 */
import { HOME_ENTRY, HOME_MAP } from '#rules/map';
import { PLACES } from '#ui/worldMap/worldMapModuleUI';
import { TONES } from '../colour';
import { house } from '../emblems';
import { region, themeOfMap } from '../places/ground';
import { puff } from '../places/growth';
import { sight } from '../places/landmarks';
import { caption, icon, panel, type Recipe, type SkinBook } from '../recipes';
import { clipped, nested, place, shape, sticker, stroke } from '../svg';
import { nameOf } from '../tables';

/**
 * `x` and `foot` are where the landmark is put on the island, measured before `RISE` is added.
 */
type Sight = readonly [name: string, x: number, foot: number, size: number];

/**
 * The size in which the house is drawn. The island scales it down to 102 by 118, nearly the same
 * proportions.
 */
const COTTAGE = { width: 260, height: 300 };
const COTTAGE_ID = 400001;
/**
 * `entry` is the key in `VIEWS` and `PLACES`, and `map` is the one whose ground and colours are
 * drawn.
 */
const HOME = { entry: HOME_ENTRY, map: HOME_MAP } as const;
/** The part of its map that each place shows, and landmarks that make it recognisable at a small size. */
const VIEWS: Record<number, { view: readonly [x: number, y: number, width: number]; sights: Sight[] }> = {
  11: {
    view: [60, 560, 900],
    sights: [
      ['sailboat', 96, 108, 74],
      ['camping', 190, 74, 50],
    ],
  },
  12: {
    view: [800, 760, 1000],
    sights: [
      ['ferris-wheel', 164, 82, 92],
      ['carousel-horse', 72, 92, 56],
      ['fountain', 118, 116, 44],
    ],
  },
  13: {
    view: [900, 620, 900],
    sights: [
      ['classical-building', 132, 92, 92],
      ['moai', 60, 92, 42],
      ['amphora', 190, 98, 28],
    ],
  },
  14: {
    view: [900, 700, 900],
    sights: [
      ['full-moon', 176, 44, 50],
      ['camping', 88, 88, 66],
      ['fire', 140, 104, 26],
      ['lamp', 186, 102, 50],
    ],
  },
  15: {
    view: [760, 700, 900],
    sights: [
      ['rainbow', 176, 66, 96],
      ['castle', 112, 94, 100],
      ['mushroom', 196, 102, 36],
    ],
  },
  16: {
    view: [900, 620, 1000],
    sights: [
      ['cloud-with-rain', 124, 46, 96],
      ['mushroom', 70, 96, 50],
      ['lotus', 176, 112, 34],
    ],
  },
  17: {
    view: [800, 760, 1000],
    sights: [
      ['snow-capped-mountain', 66, 84, 84],
      ['castle', 136, 96, 92],
      ['snowman', 200, 100, 36],
    ],
  },
  18: {
    view: [900, 620, 900],
    sights: [
      ['japanese-castle', 136, 94, 100],
      ['tea-table', 58, 104, 44],
    ],
  },
  [HOME_ENTRY]: {
    view: [1000, 1000, 900],
    sights: [
      ['fountain', 200, 80, 44],
      ['tulip', 50, 108, 46],
      ['tulip', 196, 112, 46],
    ],
  },
};
const WIDTH = 250;
/**
 * Without the room above: the finished picture is 190 + 44 = 234 high.
 */
const HEIGHT = 190;
/** Room above the island for high things on it. */
const RISE = 44;
/** Outlines of an island: its surface, and the rock below. */
const LAND =
  'M14 92 C10 68 44 52 84 50 C120 44 168 46 198 56 C230 64 244 84 234 102 C222 124 176 134 126 134 C76 136 22 120 14 92 Z';
/**
 * Its upper edge, at 94 to 98, lies behind the surface, which is painted later and hides the join.
 */
const ROCK =
  'M14 94 C20 118 44 128 58 144 C64 154 78 152 84 164 C92 180 108 172 118 184 C128 192 136 176 148 172 C160 170 162 154 176 150 C194 142 226 124 235 98 Z';
const CRACKS =
  'M58 126 C66 134 66 140 74 146 M104 138 C104 150 112 156 112 168 M150 136 C150 146 142 152 142 162 M192 124 C188 134 180 136 176 144';

/** An island in the sky, with a part of a map on it. */
const island =
  (entry: number): Recipe =>
  () => {
    const { view, sights } = VIEWS[entry];
    const [x, y, width] = view;
    const map = entry === HOME.entry ? HOME.map : entry;
    // The cut is 0.4 times as high as it is wide, to match 226 by 90. A view 900 wide takes 360 of
    // the map's height.
    const land = region(map, [x, y, width, width * 0.4], 226, 90);
    const { grass, dark } = themeOfMap(map);
    // Painted from back to front. The dark copy of the land, 7 lower, looks like the thickness of
    // the soil. The map fills 12 to 238 and 46 to 136, just enough to cover the land, so moving
    // `LAND` means moving it as well. The outline follows the map to stay visible.
    const body =
      shape(ROCK, [TONES.wood.light, TONES.wood.base, TONES.wood.line], TONES.wood.line, 3) +
      stroke(CRACKS, TONES.wood.line, 3, 0.55) +
      place(shape(LAND, dark, grass, 3), { y: 7 }) +
      clipped(nested(land, 12, 46), `<path d="${LAND}"/>`) +
      shape(LAND, 'none', grass, 3) +
      sights.map(([name, left, foot, size]) => place(sight(name, size), { x: left, y: foot })).join('') +
      (entry === HOME.entry ? nested({ ...COTTAGE, body: house(COTTAGE_ID, 4) }, 74, 2, 102, 118) : '');
    const clouds = puff(34, 158, 0.34) + puff(216, 152, 0.3);
    const height = HEIGHT + RISE;
    // Everything moves down by `RISE`, or high landmarks would be cut off at the top. The clouds
    // stay out of the sticker and lie in front of it.
    return {
      width: WIDTH,
      height,
      body: sticker(place(body, { y: RISE }), WIDTH, height) + place(clouds, { y: RISE }),
    };
  };

/**
 * From the upper left corner of a place to its middle, without `RISE`.
 */
const middle = ([x, y]: readonly [number, number]) => [x + WIDTH / 2, y + HEIGHT / 2] as const;

/** Dotted lines through the air, from home to every place. */
const trails: Recipe = () => {
  const [homeX, homeY] = middle(PLACES[HOME.entry]);
  const ways = Object.values(PLACES).map((corner) => {
    const [x, y] = middle(corner);
    // The curve bends towards a point 40 above the halfway point, shifted sideways by a fifth of
    // the difference in height. From 600, 400 to 800, 300 that point is 680, 310.
    const way = `M${homeX} ${homeY} Q${(homeX + x) / 2 + (y - homeY) * 0.2} ${(homeY + y) / 2 - 40} ${x} ${y}`;
    // Round ends make each dash of 1 a dot about 8 long, and the dots repeat every 20.
    return `<path d="${way}" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" stroke-dasharray="1 19" opacity=".9"/>`;
  });
  return { width: 1334, height: 750, body: ways.join('') };
};

/**
 * Keys of an object are strings. They are turned back into numbers, because `island` compares them
 * with `===` to find home.
 */
const places = Object.keys(VIEWS).map(Number);

export default {
  ...Object.fromEntries(places.map((id) => [`place_${id}`, island(id)])),
  ...Object.fromEntries(
    places.map((id) => [
      `name_${id}`,
      caption(id === HOME.entry ? '我的家园' : nameOf('map', id), 'ink', 25),
    ]),
  ),
  'unpack/trails': trails,
  namePlate: panel('capsule'),
  lockPlate: panel('dark'),
  lock: icon('locked'),
} satisfies SkinBook;

/*
 * Composes one fixed garden scene as SVG text, painted from far to near: sky and sun, distant
 * hills and mist, flower fields, then fence, path, house and plants. Each hill is filled down past
 * the lower edge, so it covers whatever was painted before it, and the order of the parts decides
 * what is visible. One seeded random source is shared by the flower fields and the tufts, so the
 * order in which they draw from it is part of the picture.
 */
import { SeededRandom } from '#rules/random';
import { hueTone, TONES } from '../colour';
import { house } from '../emblems';
import { type Drawing, disc, glow, gradient, nested, oval, place, shape } from '../svg';
import { fir, grass, leafTree, shrub, smallFlower } from './growth';

const WIDTH = 1624;
/** Higher than the stage, since narrow screens show more above and below it. */
const HEIGHT = 1000;
/**
 * Both the rays and the discs of the sun use this point. The first hill's rim is at about y 502
 * here, so it covers the lowest part of the sun, which reaches y 532.
 */
const SUN = { x: 1010, y: 470 };
const COTTAGE = 400001;
const FLOWERS = ['#ff9db5', '#ffd257', '#c3a5f0', '#ff8f99', '#fff6fa', '#ffb07c'];

/** A hill from one side to the other. */
function hill(y: number, height: number, length: number, start: number, colours: readonly string[]): string {
  // A positive sine lowers the rim, since y grows downwards. With y 520 and height 34 the rim
  // stays between 486 and 554.
  const rise = (x: number) => Math.round(y + Math.sin(x / length + start) * height);
  let path = `M-10 ${HEIGHT + 10} L-10 ${rise(-10)}`;
  // The last point is at x 1640, beyond the right edge at 1624, so the hill's side never shows.
  for (let x = 20; x <= WIDTH + 20; x += 30) path += ` L${x} ${rise(x)}`;
  return shape(`${path} L${WIDTH + 20} ${HEIGHT + 10} Z`, colours);
}

const mist = (y: number) => {
  // Opacity falls to 0 at both ends, so the band has no hard edge. The definition must be output
  // along with the rectangle that refers to it.
  const paint = gradient([
    [0, '#fff', 0],
    [0.5, '#fff8ec', 0.75],
    [1, '#fff', 0],
  ]);
  return `${paint.definition}<rect y="${y}" width="${WIDTH}" height="70" fill="${paint.url}"/>`;
};

function sunrise(): string {
  const sky = gradient([
    [0, '#9fd8f5'],
    [0.24, '#bfe6fa'],
    [0.4, '#ffeccb'],
    [0.52, '#ffd9c4'],
    [1, '#ffd9c4'],
  ]);
  const light = glow(
    [
      [0, '#fffbe0', 1],
      [0.16, '#fff1b8', 0.95],
      [0.42, '#ffe2a8', 0.45],
      [1, '#ffe2a8', 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  const beam = gradient([
    [0, '#fff7d0', 0],
    [1, '#fff7d0', 0.5],
  ]);
  // One wedge, 28 wide at the sun and 168 wide at its far end, is placed at the sun and turned in
  // steps of 22 degrees. The sun's disc is painted later and hides the narrow ends.
  const rays = [-82, -60, -38, -16, 6, 28, 50, 72].map((rotate) =>
    place(`<path d="M-14 0 L-84 -900 L84 -900 L14 0 Z" fill="${beam.url}"/>`, { ...SUN, rotate }),
  );
  return (
    `${sky.definition}<rect width="${WIDTH}" height="${HEIGHT}" fill="${sky.url}"/>` +
    beam.definition +
    rays.join('') +
    light.definition +
    disc(SUN.x, SUN.y, 330, light.url) +
    disc(SUN.x, SUN.y, 62, '#fffdf0')
  );
}

/** Rows of flowers that run over a hill, smaller the farther away. */
function fields(random: SeededRandom): string {
  // Far rows come first, so that nearer flowers overlap them. Smaller flowers need more copies to
  // fill a row: row 0 has 214 at size 0.42 and y 596, row 4 has 115 at size 0.78 and about y 659.
  const rows = Array.from({ length: 9 }, (_, row) => {
    const y = 596 + row * (9 + row * 1.7);
    const size = 0.42 + row * 0.09;
    const colour = FLOWERS[row % FLOWERS.length];
    const dots = Array.from({ length: Math.round(90 / size) }, () => {
      const x = random.between(-10, 760 - row * 22);
      return place(smallFlower(colour), {
        x,
        y: y + Math.sin(x / 260 + 1.2) * 16 + random.between(-3, 3),
        scale: size,
      });
    });
    return dots.join('');
  });
  return rows.join('');
}

const path = () =>
  shape(
    'M1322 664 C1286 700 1176 712 1106 748 C1006 800 1030 880 950 1010 H1290 C1280 900 1230 850 1260 800 C1290 750 1356 716 1356 664 Z',
    ['#fbe6bf', '#f3d39c'],
    '#dcae74',
    4,
  );

function fence(): string {
  // Posts start 38 apart, from x 700 to 1118, and are painted over the rails, which stick out at
  // both ends.
  const posts = Array.from({ length: 12 }, (_, index) => {
    const x = 700 + index * 38;
    return shape(`M${x} 706 V660 L${x + 8} 650 L${x + 16} 660 V706 Z`, ['#ffffff', '#f3ead9'], '#cdb693', 2);
  });
  const rail = (y: number) => shape(`M692 ${y} H1146 V${y + 8} H692 Z`, '#fffdf6', '#cdb693', 2);
  return rail(670) + rail(690) + posts.join('');
}

/** The garden when the sun has just risen. */
export function morning(): Drawing {
  const random = new SeededRandom('morning');
  // The layers below pick trees by position: the first two and last two stand behind the flower
  // fields, the middle two in front of the path. Inserting a tree shifts these slices.
  const trees = [
    [fir(TONES.leaf), 60, 604, 0.66],
    [fir(hueTone(160)), 136, 596, 0.52],
    [leafTree(hueTone(352), false), 1530, 640, 1.15],
    [leafTree(TONES.leaf, true), 1600, 700, 1.3],
    [fir(hueTone(150)), 790, 606, 0.46],
    [fir(TONES.leaf), 840, 600, 0.56],
  ] as const;
  // These values are drawn before those of the fields, although the tufts are painted last. Moving
  // this block changes both. The height is drawn first because the scale depends on it, from 0.8
  // at y 740 to 1.8 at 1000.
  const tufts = Array.from({ length: 70 }, () => {
    const y = random.between(740, HEIGHT);
    return place(random.next() < 0.6 ? grass('#6fb84a') : smallFlower(random.pick(FLOWERS)), {
      x: random.between(0, WIDTH),
      y,
      scale: 0.8 + (y - 740) / 260,
    });
  });
  const body =
    sunrise() +
    hill(520, 34, 190, 0.4, ['#e5d3f0', '#d6c9ee']) +
    hill(548, 26, 240, 2.2, ['#cfe3da', '#b7dcc4']) +
    mist(520) +
    hill(590, 20, 300, 4.4, ['#cdeeaa', '#a6dc84']) +
    trees.slice(0, 2).map(standing).join('') +
    trees.slice(4).map(standing).join('') +
    fields(random) +
    hill(690, 14, 330, 1.1, ['#b4e58a', '#8ccf5f', '#8ccf5f']) +
    fence() +
    path() +
    trees.slice(2, 4).map(standing).join('') +
    oval(1346, 664, 130, 20, '#5e8f3c', 0.25) +
    nested({ width: 260, height: 300, body: house(COTTAGE, 5) }, 1206, 376, 268, 309) +
    [
      [1206, 676],
      [1476, 690],
      [640, 708],
    ]
      .map(([x, y]) => place(shrub(TONES.leaf), { x, y, scale: 1.1 }))
      .join('') +
    tufts.join('');
  return { width: WIDTH, height: HEIGHT, body };
}

/**
 * This constant is set after the function that uses it, which works as long as morning is called
 * once the module has loaded.
 */
const standing = ([body, x, y, scale]: readonly [string, number, number, number]) =>
  place(body, { x, y, scale });

import { SeededRandom } from '#rules/random';
import { HUES, hueTone, shade, TONES, type Tone } from './colour';
import { likeness } from './likeness';
import { grass, puff, smallFlower } from './places/growth';
import { type Drawing, disc, glow, gradient, mirrored, oval, place, rounded, shape, stroke } from './svg';

/** Width of the widest screens. The stage is the middle 1334. */
export const WIDTH = 1624;
export const HEIGHT = 750;
const MARGIN = (WIDTH - 1334) / 2;

const petals = (colour: string, radius: number, distance: number) =>
  [0, 72, 144, 216, 288]
    .map((degrees) => {
      const angle = (degrees * Math.PI) / 180;
      return disc(Math.sin(angle) * distance, -Math.cos(angle) * distance, radius, colour);
    })
    .join('');

function wallpaper(wall: string, flower: string): string {
  let body = `<rect width="${WIDTH}" height="560" fill="${wall}"/>`;
  for (let x = 0; x < WIDTH; x += 96)
    body += `<rect x="${x}" width="48" height="560" fill="#fff" opacity=".34"/>`;
  for (let row = 0; row < 7; row++)
    for (let x = 24 + (row % 2) * 48; x < WIDTH; x += 96)
      body += `<g opacity=".5">${place(petals(flower, 5, 6) + disc(0, 0, 3.5, '#fff'), { x, y: 40 + row * 74, scale: 0.72 })}</g>`;
  return body;
}

function floorboards(): string {
  const boards = gradient(['#F3CFA0', '#E2B27C']);
  let body = `${boards.definition}<rect x="-3" y="520" width="${WIDTH + 6}" height="34" fill="#FFFDF8" stroke="#E3C29A" stroke-width="3"/><rect y="552" width="${WIDTH}" height="198" fill="${boards.url}"/>`;
  for (const [y, start] of [
    [596, 60],
    [648, 0],
    [704, 100],
  ]) {
    body += stroke(`M0 ${y} H${WIDTH}`, '#C9955E', 3, 0.5);
    for (let x = start; x < WIDTH; x += 210) body += stroke(`M${x} ${y} v50`, '#C9955E', 3, 0.35);
  }
  return body;
}

function windowWithCurtains(curtain: Tone): string {
  const half =
    shape(
      'M-34 -16 H96 C90 70 44 130 -4 190 C4 240 -2 290 4 344 H-40 C-34 220 -40 100 -34 -16 Z',
      [curtain.light, curtain.base],
      curtain.dark,
      3,
    ) +
    stroke(
      'M-8 -10 C-10 60 -14 120 -18 180 M26 -10 C22 60 6 110 -8 170 M60 -10 C54 40 30 90 2 150',
      curtain.dark,
      3,
      0.4,
    ) +
    shape(
      'M-42 176 C-24 190 -6 192 6 182 L4 200 C-10 208 -28 206 -42 194 Z',
      TONES.yellow.base,
      TONES.yellow.line,
      2.4,
    );
  return (
    shape('M0 330 V110 C0 -20 270 -20 270 110 V330 Z', '#FFFDF8', '#D9AE78', 4) +
    shape('M16 314 V112 C16 -2 254 -2 254 112 V314 Z', ['#BDEBFA', '#F3FCE8'], '#E3C29A', 3) +
    disc(196, 92, 24, '#FFF0A8') +
    shape('M16 262 C70 220 110 270 160 240 C200 220 230 236 254 226 V314 H16 Z', '#BFE690') +
    shape('M50 120 c6 -18 30 -16 32 -2 c18 -4 22 18 4 20 h-36 c-16 0 -14 -18 0 -18 Z', '#fff') +
    stroke('M135 22 V314 M16 190 H254', '#FFFDF8', 9) +
    stroke('M135 22 V314 M16 190 H254', '#E3C29A', 1.5, 0.6) +
    half +
    mirrored(half, 270) +
    rounded({ x: -60, y: -30, width: 390, height: 18, radius: 9 }, TONES.wood.base, TONES.wood.line, 3)
  );
}

function rug(tone: Tone): string {
  const weave = glow(
    [
      [0, '#fff'],
      [0.62, tone.light],
      [1, tone.base],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  return (
    oval(286, 664, 250, 62, '#8A5836', 0.16) +
    `${weave.definition}<ellipse cx="286" cy="656" rx="246" ry="60" fill="${weave.url}" stroke="${tone.dark}" stroke-width="4"/>` +
    '<ellipse cx="286" cy="656" rx="218" ry="49" fill="none" stroke="#fff" stroke-width="4" stroke-dasharray="14 10" stroke-linecap="round"/>'
  );
}

/** A cosy room: wallpaper, a window with curtains, a wooden floor and a rug. */
function room(seed: string): string {
  const hue = new SeededRandom(seed).pick(HUES);
  const paper = hueTone(hue, { lightness: 0.9, chroma: 0.05 });
  const tone = hueTone(hue);
  const wall = gradient(['#FFF6F2', paper.light]);
  return (
    wall.definition +
    wallpaper(wall.url, tone.base) +
    floorboards() +
    place(windowWithCurtains(tone), { x: MARGIN + 150, y: 60 }) +
    place(rug(tone), { x: MARGIN }) +
    likeness('potted-plant', MARGIN + 14, 466, 116)
  );
}

export const cloud = (x: number, y: number, scale: number, opacity: number, foot?: string) =>
  `<g opacity="${opacity}">${puff(x, y, scale, foot)}</g>`;

interface Daylight {
  sky: string[];
  /** Colours of three rows of hills, the farthest first. Each row has one for its top and one for its foot. */
  hills: string[][];
  night: boolean;
  /** Set for a landscape without colours. Its trunks, clouds and sun are grey too. */
  faded?: boolean;
  /** Position of the sun or moon, if it is not the usual one. */
  sun?: typeof SUN;
  /** Colours of the flowers on the nearest hill. */
  flowers?: string[];
}

const SUN = { x: 1180, y: 130 };
/** Position and size of the clouds. They cover neither each other nor the sun. */
const CLOUDS = [
  [150, 110, 1.3],
  [430, 210, 0.7],
  [650, 90, 1],
  [890, 190, 0.8],
  [1010, 60, 0.5],
  [1370, 230, 1],
  [1560, 90, 1.2],
] as const;

function sunOrMoon({ night, faded, sun = SUN }: Daylight): string {
  const light = faded ? '#FBFAF5' : night ? '#FFF6D0' : '#FFFBE0';
  const shine = glow(
    [
      [0, light, night ? 0.5 : 0.95],
      [0.3, light, night ? 0.28 : 0.5],
      [1, light, 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  const craters =
    oval(-16, -8, 8, 7, '#F0DFA4', 0.8) +
    oval(12, 14, 11, 9, '#F0DFA4', 0.8) +
    oval(14, -18, 6, 5, '#F0DFA4', 0.8);
  return (
    shine.definition +
    disc(sun.x, sun.y, 210, shine.url) +
    disc(sun.x, sun.y, 46, light) +
    (night ? place(craters, sun) : '')
  );
}

const twinkle = (x: number, y: number, size: number) =>
  place(shape('M0 -9 Q1.4 -1.4 9 0 Q1.4 1.4 0 9 Q-1.4 1.4 -9 0 Q-1.4 -1.4 0 -9 Z', '#FFF9E0'), {
    x,
    y,
    scale: size,
  });

/** Stars all over the sky, except near the moon. */
function stars(random: SeededRandom, moon: typeof SUN): string {
  const spread = (count: number, lowest: number, draw: (x: number, y: number) => string) =>
    Array.from({ length: count }, () => {
      const [x, y] = [random.between(0, WIDTH), random.between(20, lowest)];
      const star = draw(x, y);
      return Math.hypot(x - moon.x, y - moon.y) < 75 ? '' : star;
    }).join('');
  return (
    spread(70, 480, (x, y) => oval(x, y, 2, 2, '#fff', random.between(0.4, 1))) +
    spread(12, 360, (x, y) => twinkle(x, y, random.between(0.7, 1.4)))
  );
}

/** A landscape: sky, clouds or stars, and hills with trees. Without hills, it shows a sea of clouds. */
export function outdoors(seed: string, colours: Daylight, hills = true): string {
  const random = new SeededRandom(seed);
  const sky = gradient(colours.sky);
  const drift = random.between(-60, 60);
  const clouds = CLOUDS.map(([x, y, size]) =>
    cloud(
      x + drift,
      y + random.between(-24, 24),
      size,
      colours.night ? 0.16 : 0.9,
      colours.faded ? '#D3D6DB' : undefined,
    ),
  );
  return (
    `${sky.definition}<rect width="${WIDTH}" height="${HEIGHT}" fill="${sky.url}"/>` +
    (colours.night ? stars(random, colours.sun ?? SUN) : '') +
    sunOrMoon(colours) +
    clouds.join('') +
    (hills
      ? range(colours) + colours.hills.map((_, row) => hill(random, colours, row)).join('')
      : seaOfClouds(colours))
  );
}

/** Rows of clouds from one side to the other, the nearest the largest. */
function seaOfClouds({ night }: Daylight): string {
  const rows = [
    [610, 1.4, 0.6],
    [672, 1.8, 0.85],
    [790, 2.6, 1],
  ];
  return rows
    .flatMap(([y, size, opacity], row) =>
      Array.from({ length: 9 }, (_, i) => {
        const [x, down] = [i * 230 - row * 80, ((i + row) % 3) * 20];
        return `<g opacity="${night ? opacity * 0.14 : opacity}">${puff(x, y + down, size, '#C4DDF4')}</g>`;
      }),
    )
    .join('');
}

/** Returns the upper edge of a row of hills, as the height at each x. */
const rim = (row: number) => (x: number) => 400 + row * 100 + Math.sin(x / (210 - row * 30) + row * 2.1) * 34;

/** Returns points along the upper edge of a hill, from one side to the other. */
const along = (rise: (x: number) => number) =>
  Array.from(
    { length: Math.ceil(WIDTH / 40) + 2 },
    (_, i) => `${i * 40 - 20} ${Math.round(rise(i * 40 - 20))}`,
  );

/** Path of a hill. It ends where the next hill hides it. */
const slope = (rise: (x: number) => number, foot: number) =>
  `M-20 ${foot} L${along(rise).join(' L')} V${foot} Z`;

/** Mountains in the haze behind all hills. */
const range = ({ sky, hills: [[far]] }: Daylight) => {
  const rise = (x: number) => 350 + Math.sin(x / 130 + 1) * 30 + Math.sin(x / 47) * 10;
  return shape(slope(rise, 450), [far, sky.at(-1)!]);
};

const GROVE = [
  [-44, -0.12],
  [34, -0.06],
  [-6, 0.16],
] as const;

function hill(random: SeededRandom, colours: Daylight, row: number): string {
  const tones = colours.hills[row];
  const rise = rim(row);
  const size = 0.42 + row * 0.26;
  const isDark = colours.night || colours.faded;
  let groves = '';
  for (let x = random.between(0, 120); x < WIDTH; x += random.between(170, 330))
    for (const [aside, more] of GROVE.slice(Math.floor(random.next() * 3))) {
      const at = x + aside * size * 1.5;
      groves += place(tree(tones, isDark), {
        x: at,
        y: rise(at) + 12,
        scale: size + more,
      });
    }
  const light = stroke(`M${along((x) => rise(x) + 4).join(' L')}`, '#fff', 5, colours.night ? 0.06 : 0.3);
  const foot = row === 2 ? HEIGHT : 560 + row * 100;
  return groves + shape(slope(rise, foot), tones) + light + (row === 2 ? meadow(random, colours, rise) : '');
}

/** Grass and flowers on the nearest hill, larger towards its foot. */
function meadow(random: SeededRandom, { hills, flowers }: Daylight, rise: (x: number) => number): string {
  if (!flowers) return '';
  const growth = Array.from({ length: 52 }, () => {
    const [x, down] = [random.between(0, WIDTH), random.next()];
    const y = rise(x) + 20 + down * (HEIGHT - rise(x) - 20);
    const body = random.next() < 0.45 ? grass(shade(hills[2][1], -0.04)) : smallFlower(random.pick(flowers));
    return { y, body: place(body, { x, y, scale: 0.6 + down * 0.9 }) };
  });
  return growth
    .sort((a, b) => a.y - b.y)
    .map(({ body }) => body)
    .join('');
}

/** A distant tree, lit from the left and with a soft outline. */
export function tree([top, foot]: string[], isDark = false): string {
  const line = shade(foot, -0.09);
  const trunk = isDark ? [line, shade(line, -0.05)] : ['#C08A5C', '#96643F'];
  return (
    shape('M-8 0 C-5 -14 -5 -30 -6 -50 H6 C5 -30 5 -14 9 0 Z', trunk, isDark ? line : '#7E5638', 1.6) +
    shape(
      'M-40 -40 C-64 -44 -60 -80 -40 -82 C-40 -112 -6 -124 6 -106 C28 -118 50 -98 42 -78 C62 -70 58 -42 36 -40 C26 -30 10 -32 2 -40 C-10 -30 -30 -30 -40 -40 Z',
      [top, foot],
      line,
      1.8,
    ) +
    stroke('M-33 -80 C-31 -98 -16 -106 -6 -100 M9 -100 C22 -106 34 -98 34 -86', shade(top, 0.07), 4, 0.8) +
    stroke('M-24 -52 C-16 -46 -8 -47 -4 -53 M10 -53 C18 -46 27 -50 30 -57', line, 1.8, 0.45)
  );
}

export const DAY: Daylight = {
  sky: ['#A9E1F7', '#E3F7F2', '#F6FCE0'],
  hills: [
    ['#D3EFB4', '#B4DE93'],
    ['#C3E893', '#9CD172'],
    ['#B0DF7C', '#86C45C'],
  ],
  night: false,
  flowers: ['#fff', '#FFD3E0', '#FFF0B0', '#E3D6FC'],
};
export const NIGHT: Daylight = {
  sky: ['#3F3F7C', '#6E62A8', '#B795C9'],
  hills: [
    ['#6C6AA6', '#57558F'],
    ['#5A5B97', '#484A80'],
    ['#4B5088', '#3C4173'],
  ],
  night: true,
  flowers: ['#8C8FD0', '#A596D6', '#7F9AD2'],
};

export const DAWN: Daylight = {
  sky: ['#BFD8FA', '#FBDCE9', '#FFF3DC'],
  hills: [
    ['#F7D3E2', '#E9BFE0'],
    ['#DCC9F0', '#C6B2E6'],
    ['#CDE8BE', '#A6D49A'],
  ],
  night: false,
  flowers: ['#fff', '#FFD3E0', '#FFF0B0', '#DCCBF8'],
};

const SCENES = {
  room,
  garden: (seed: string) => outdoors(seed, DAY),
  dawn: (seed: string) => outdoors(seed, DAWN),
  sky: (seed: string) => outdoors(seed, { ...DAY, sky: ['#86CDF4', '#C3E8FA', '#E6F5FB'] }, false),
  night: (seed: string) => outdoors(seed, NIGHT),
  /** For screens with a large window, since the moon is above the window. */
  moonrise: (seed: string) => outdoors(seed, { ...NIGHT, sun: { x: 715, y: 47 } }),
};

export type SceneName = keyof typeof SCENES;

/** A background for the whole screen. The seed chooses colours and places. */
export function scene(name: SceneName, seed: string): Drawing {
  return { width: WIDTH, height: HEIGHT, body: SCENES[name](seed) };
}

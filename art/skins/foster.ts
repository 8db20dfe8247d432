/*
 * Draws badges, potions, stripes, a pedestal and a triangle of attributes for a character screen,
 * and names them beside stock recipes. Small builders turn finished markup into recipes of a fixed
 * size. Names that end in a number are generated, from a list of qualities and from the table of
 * attributes, so a new entry there adds its skins.
 */
import { hueTone, INK, TONES, type ToneName } from '../colour';
import { star } from '../interface/star';
import { captionText, lettering } from '../lettering';
import {
  bar,
  barBack,
  caption,
  digits,
  icon,
  type Recipe,
  ring,
  round,
  type SkinBook,
  sign,
  size,
  strip,
} from '../recipes';
import { disc, oval, rounded, shape, stroke } from '../svg';

/** Names of the attributes, and the hues of their potions. */
const ATTRIBUTES = {
  1: ['血量', 5],
  2: ['攻击', 48],
  3: ['防御', 240],
  11: ['命中', 86],
  12: ['闪避', 190],
  13: ['暴击', 320],
  14: ['抗暴', 140],
} as const;

/**
 * The body is a finished string, made while the module loads, and the room asked for is ignored.
 */
const drawn =
  (width: number, height: number, body: string): Recipe =>
  () => ({ width, height, body });

const stripe = (fill: string, line: string) =>
  drawn(64, 32, rounded({ x: 1, y: 1, width: 62, height: 30, radius: 11 }, fill, line, 1.5));

function badge(text: string, tone: ToneName, width: number, height: number): Recipe {
  const { light, base, line } = TONES[tone];
  // Inset by 2 so that the line around it is not cut off at the edge.
  const pill = rounded(
    { x: 2, y: 2, width: width - 4, height: height - 4, radius: height },
    [light, base],
    line,
    2,
  );
  // Text scales with the height: a badge 30 high gets letters of 18.6 placed at 21.6.
  return drawn(width, height, pill + captionText(text, width / 2, height * 0.72, height * 0.62, TONES[tone]));
}

function liquid(hue: number): Recipe {
  const { light, base } = hueTone(hue);
  const bubbles = disc(24, 62, 4, '#ffffff88') + disc(58, 66, 2.5, '#ffffff88');
  return drawn(82, 82, disc(41, 41, 41, [light, base]) + bubbles);
}

/**
 * Twelve discs, 30 degrees apart. They reach 60 + 16 = 76 from the centre, and the face of radius
 * 62 painted over them leaves an edge of petals.
 */
const rays = Array.from({ length: 12 }, (_, index) => {
  const angle = (index * Math.PI) / 6;
  return disc(
    80 + Math.cos(angle) * 60,
    80 + Math.sin(angle) * 60,
    16,
    TONES.yellow.light,
    TONES.yellow.dark,
  );
});

/**
 * Both triangles share the centre 64, 68: the outer corners are 34 away from it, the inner ones
 * 15. The three spokes in the same stroke join that centre to the outer corners.
 */
const triangle = [
  disc(64, 64, 61, '#FFF9EAEE', '#EBCB95', 3),
  shape('M64 34 L93.4 85 H34.6 Z', '#FBE9C6', '#D9B27A', 2),
  stroke('M64 53 L77 75.5 H51 Z M64 68 V34 M64 68 L93.4 85 M64 68 L34.6 85', '#B98A4E', 1.5),
  lettering('血', 64, 29, { size: 18, fill: INK }),
  lettering('防', 99, 101, { size: 18, fill: INK }),
  lettering('攻', 29, 101, { size: 18, fill: INK }),
];

/**
 * From the bottom up: a faint shadow, the side, the top 9 higher than the side, and a lighter
 * middle.
 */
const pedestal = [
  oval(180, 50, 176, 32, '#6B4432', 0.2),
  oval(180, 46, 164, 31, '#D9B27A'),
  oval(180, 37, 164, 31, '#FFF6E0'),
  oval(180, 37, 136, 22, '#FBE3B0'),
];

/**
 * The table's row 1, for example, yields attr1 with its name as a caption and bubble1 with a
 * liquid of hue 5.
 */
export default {
  heading: drawn(452, 30, stroke('M6 15 H150 M302 15 H446', '#EBCB95', 3)),
  di1: stripe('#EEF9DC', '#C5E5A3'),
  di2: stripe('#FBEFD6', '#EFDAB2'),
  head_off: drawn(122, 122, disc(61, 61, 56, '#FFF9EA')),
  head_on: drawn(160, 160, rays.join('') + disc(80, 80, 62, '#FFF9EA')),
  ...Object.fromEntries([1, 2, 3, 4].map((quality) => [`frame_${quality}`, ring(quality)])),
  fighting: badge('出战', 'pink', 62, 30),
  pedestal: drawn(360, 84, pedestal.join('')),
  triangle: drawn(128, 128, triangle.join('')),
  rank: strip(
    caption('R', 'grey', 40),
    caption('SR', 'green', 40),
    caption('SSR', 'blue', 40),
    caption('UR', 'purple', 40),
  ),
  lock: icon('locked'),

  power: digits('yellow', 42),
  bar: bar('green'),
  barBack: barBack(),

  mark: strip(star('full'), star('empty')),
  star: star('full'),
  arrow: sign('right', 'green'),

  glass: drawn(
    100,
    100,
    disc(50, 50, 46, '#FFFFFF', '#8CC8E6', 4) + disc(50, 50, 41, ['#F4FBFF', '#DDF0FA']),
  ),
  info: round('search', 'blue'),
  nextStage: badge('可进阶', 'pink', 92, 32),
  ...Object.fromEntries(
    Object.entries(ATTRIBUTES).flatMap(([id, [name, hue]]) => [
      [`attr${id}`, size(64, 30, caption(name, 'blue', 24))],
      [`bubble${id}`, liquid(hue)],
    ]),
  ),
} satisfies SkinBook;

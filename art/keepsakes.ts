import { TONES, type Tone } from './colour';
import { block, EDGE, gloss, STEEL, solid } from './solid';
import { disc, place, shape, stroke } from './svg';

const FLAME: Tone = { light: '#FFC25E', base: '#FF7250', dark: '#E85A3C', line: '#B8432A' };
const ROUGE: Tone = { light: '#FF9DB0', base: '#EE5577', dark: '#CF3F62', line: '#9C2B49' };

/** A white line with an outline, for signs that stand on a coloured plate. */
const white = (path: string, line: string, width = 9) =>
  stroke(path, line, width + 2 * EDGE) + stroke(path, '#fff', width);

const fire = () =>
  solid(
    'M54 4 C58 26 88 40 86 66 C84 98 16 98 14 66 C13 50 24 42 26 27 C36 33 40 41 40 48 C50 38 55 24 54 4 Z',
    FLAME,
  ) +
  shape('M52 46 C56 60 68 64 66 77 C64 94 36 94 34 77 C33 69 40 67 42 58 C48 61 52 55 52 46 Z', '#FFF0A0') +
  gloss('M24 66 C24 60 27 55 30 51');

const crescent = () =>
  solid('M60 7 C18 6 -2 54 28 80 C52 101 86 88 93 60 C66 72 40 44 60 7 Z', 'yellow') +
  gloss('M24 44 C26 34 31 27 38 22');

const sun = (face = '') =>
  Array.from({ length: 10 }, (_, ray) =>
    place(
      solid('M-9 -33 Q0 -62 9 -33 Z', {
        light: '#FFD27A',
        base: '#FFA63D',
        dark: '#E88A1F',
        line: '#B56C14',
      }),
      {
        x: 50,
        y: 50,
        rotate: ray * 36,
      },
    ),
  ).join('') +
  disc(50, 50, 31, [TONES.yellow.light, TONES.yellow.base], TONES.yellow.line, EDGE) +
  (face || gloss('M31 45 C33 37 38 33 44 31'));

const smile =
  stroke('M36 48 Q41 41 46 48 M54 48 Q59 41 64 48 M43 57 Q50 65 57 57', '#8A4A12', 3.6) +
  disc(34, 57, 4.5, '#FF9D7A') +
  disc(66, 57, 4.5, '#FF9D7A');

const bolt = () => solid('M60 4 L16 56 H42 L34 96 L84 38 H56 Z', 'yellow') + gloss('M50 22 L34 42');

const lipstick = () =>
  solid('M37 50 V24 C37 16 52 6 63 6 V50 Z', ROUGE) +
  gloss('M45 42 V24') +
  block(32, 44, 36, 20, 'yellow') +
  block(26, 60, 48, 35, 'purple') +
  gloss('M35 68 V86');

const ring = () =>
  disc(50, 64, 27, 'none', TONES.yellow.line, 15) +
  disc(50, 64, 27, 'none', TONES.yellow.base, 8) +
  solid('M28 20 L40 6 H60 L72 20 L50 44 Z', 'blue') +
  stroke('M28 20 H72 M42 20 L50 42 L58 20 L50 7 Z', '#fff', 2.6, 0.9);

/** A robe with wide sleeves and a sash. */
const robe = () =>
  solid('M36 8 H64 L96 36 L84 62 L70 50 L76 94 H24 L30 50 L16 62 L4 36 Z', 'blue') +
  shape('M36 8 H64 L54 40 H46 Z', ['#fff', TONES.pink.light], TONES.pink.line, 2.6) +
  stroke('M38 9 L58 46', TONES.pink.base, 6) +
  block(27, 46, 46, 15, 'pink') +
  [
    [20, 42],
    [80, 42],
    [38, 78],
    [62, 84],
  ]
    .map(([x, y]) => disc(x, y, 4.5, '#fff') + disc(x, y, 1.6, TONES.yellow.base))
    .join('');

const book = () =>
  block(24, 12, 62, 82, 'cream') +
  stroke('M30 88 H80', TONES.wood.base, 2.5) +
  block(14, 6, 68, 78, 'pink') +
  stroke('M27 9 V81', TONES.pink.dark, 6) +
  disc(54, 42, 16, ['#fff', TONES.yellow.light], TONES.yellow.line, 3) +
  shape('M54 31 L57 39 L65 42 L57 45 L54 53 L51 45 L43 42 L51 39 Z', TONES.yellow.dark);

const puzzle = () =>
  solid(
    'M12 34 H34 C22 8 64 8 52 34 H74 V54 C100 42 100 84 74 72 V94 H12 V72 C36 84 36 42 12 54 Z',
    'green',
  ) + gloss('M21 43 H30');

const gear = () =>
  Array.from({ length: 8 }, (_, tooth) =>
    place(block(-9, -46, 18, 20, STEEL), { x: 50, y: 50, rotate: tooth * 45 }),
  ).join('') +
  disc(50, 50, 32, [STEEL.light, STEEL.base], STEEL.line, EDGE) +
  disc(50, 50, 13, '#fff', STEEL.line, EDGE) +
  gloss('M28 44 C30 36 35 31 41 29');

const again = () => {
  const arrow = white('M80 45 A31 31 0 0 0 25 34 M22 17 L22 38 L43 35', TONES.green.line);
  return arrow + place(arrow, { x: 100, y: 100, rotate: 180 });
};

const wayOut = () =>
  block(12, 6, 54, 88, 'wood') +
  block(22, 16, 34, 78, 'cream') +
  solid('M22 16 L42 25 V98 L22 94 Z', 'wood') +
  disc(36, 60, 3.4, TONES.yellow.base, TONES.yellow.line, 2) +
  white('M54 54 H88 M76 41 L89 54 L76 67', TONES.pink.line, 8);

const temple = () =>
  block(12, 78, 76, 16, 'cream') +
  [24, 41.5, 59, 76].map((x) => block(x - 6, 40, 12, 40, 'white')).join('') +
  solid('M50 6 L95 34 V44 H5 V34 Z', 'cream') +
  disc(50, 29, 7, [TONES.pink.light, TONES.pink.base], TONES.pink.line, 2.6);

/** Things of wardrobe, battle and book, by the names of the emoji set, in a square of 100. */
export const KEEPSAKES: Record<string, () => string> = {
  fire,
  'crescent-moon': crescent,
  sun: () => sun(),
  'sun-with-face': () => sun(smile),
  'high-voltage': bolt,
  lipstick,
  ring,
  kimono: robe,
  'closed-book': book,
  'puzzle-piece': puzzle,
  gear,
  'counterclockwise-arrows-button': again,
  door: wayOut,
  'classical-building': temple,
};

/*
 * Draws things of house and garden as SVG text, in the same way as the symbols: a function joins
 * its parts from back to front, and later parts cover earlier ones. `UTENSILS` maps emoji names to
 * these functions, which fill a square of 100 units and run only when called. Lines with an
 * outline are made by stroking one path twice, wide and dark, then narrow and light.
 */
import { TONES } from './colour';
import { block, EDGE, gloss, solid } from './solid';
import { disc, oval, place, shape, stroke } from './svg';

/**
 * The stick of the dipper is painted first, so its lower end disappears behind the honey. The
 * honey comes after the pot and runs down over it.
 */
const honeyPot = () =>
  stroke('M56 26 L76 4', TONES.wood.line, 10) +
  stroke('M56 26 L76 4', TONES.wood.base, 4) +
  solid('M18 36 H82 C100 56 96 96 70 96 H30 C4 96 0 56 18 36 Z', 'wood') +
  solid(
    'M12 28 Q12 20 20 20 H80 Q88 20 88 28 V38 C88 48 78 46 76 52 C74 66 62 64 62 52 C60 44 48 46 46 56 C44 66 34 64 34 54 C32 44 12 48 12 38 Z',
    'yellow',
  ) +
  gloss('M21 30 H40');

/**
 * x and y give the foot of the leaf, which is also its pivot; a positive angle leans it to the
 * right. It is 52 long before scaling, so `leaf(50, 60, 62, 0.86)` has its tip at about (89, 39).
 */
const leaf = (x: number, y: number, rotate: number, scale: number) =>
  place(
    solid('M0 0 C-22 -12 -20 -40 0 -52 C20 -40 22 -12 0 0 Z', 'leaf') +
      stroke('M0 -6 V-38', TONES.leaf.light, 3),
    {
      x,
      y,
      rotate,
      scale,
    },
  );

/**
 * The pot and its rim come last and hide the foot of the stalk and of the lowest leaves, which lie
 * at y 60 to 62 behind a rim from 58 to 72.
 */
const plantInPot = () =>
  stroke('M50 62 V26', TONES.leaf.line, 6) +
  leaf(50, 60, -62, 0.86) +
  leaf(50, 60, 62, 0.86) +
  leaf(50, 44, -40, 0.72) +
  leaf(50, 44, 40, 0.72) +
  leaf(50, 34, 0, 0.62) +
  solid('M24 66 H76 L69 97 H31 Z', { light: '#F9B893', base: '#E08A63', dark: '#C56E49', line: '#9C4F33' }) +
  block(18, 58, 64, 14, { light: '#FFCBAA', base: '#EE9C74', dark: '#C56E49', line: '#9C4F33' });

/**
 * The rim, from y 42 to 56, is painted last to cover the ends of the handle at 48.
 */
const basket = () =>
  stroke('M16 48 C16 -6 84 -6 84 48', TONES.wood.line, 12) +
  stroke('M16 48 C16 -6 84 -6 84 48', TONES.wood.light, 5) +
  solid('M8 50 H92 L82 94 Q50 100 18 94 Z', 'wood') +
  stroke('M16 62 H84 M18 74 H82 M20 86 H80', TONES.wood.line, 2.5, 0.55) +
  stroke('M30 54 L34 94 M50 54 V96 M70 54 L66 94', TONES.wood.line, 2.5, 0.55) +
  block(3, 42, 94, 14, 'wood');

/**
 * Two curves, the outer one 12 further right and taller. A curve bulges half as far as its control
 * point, so with x 64 the outer one reaches 64 + 12 + 7 = 83.
 */
const waves = (x: number) =>
  stroke(`M${x} 36 Q${x + 8} 50 ${x} 64 M${x + 12} 24 Q${x + 26} 50 ${x + 12} 76`, TONES.blue.dark, 7);

const speaker = () =>
  solid('M6 36 H24 L50 14 V86 L24 64 H6 Q4 64 4 60 V40 Q4 36 6 36 Z', 'purple') +
  stroke('M24 38 V62', TONES.purple.line, 3) +
  waves(64);

const loudspeaker = () =>
  solid('M24 62 L36 94 H50 L44 60 Z', 'purple') +
  solid('M8 40 H30 V66 H8 Q2 66 2 58 V48 Q2 40 8 40 Z', 'purple') +
  solid('M28 40 L78 12 V94 L28 66 Z', 'pink') +
  stroke('M44 34 V73', '#fff', 7, 0.9) +
  shape(
    'M78 10 C94 22 94 84 78 96 C68 80 68 26 78 10 Z',
    [TONES.yellow.light, TONES.yellow.base],
    TONES.yellow.line,
    EDGE,
  );

/**
 * Shaft and teeth form a single path, since separate ones would draw dark outlines across each
 * other at the joints. The hole is a white disc, not a real opening.
 */
const key = () =>
  stroke('M44 56 L88 12 M70 30 L84 44 M80 20 L92 32', TONES.yellow.line, 17) +
  stroke('M44 56 L88 12 M70 30 L84 44 M80 20 L92 32', TONES.yellow.base, 10) +
  disc(31, 69, 25, [TONES.yellow.light, TONES.yellow.base], TONES.yellow.line, EDGE) +
  disc(28, 72, 9, '#fff', TONES.yellow.line, 3);

/**
 * Three faces meet at (50, 48) and show one, two and four dots.
 */
const die = () => {
  // Dots are ovals to suit the slant of their face: wide on top, narrow on the sides.
  const dot = (x: number, y: number, rx: number, ry: number, colour = TONES.purple.dark) =>
    oval(x, y, rx, ry, colour);
  return (
    solid('M50 5 L91 26 V70 L50 95 L9 70 V26 Z', 'purple') +
    shape('M50 5 L91 26 L50 48 L9 26 Z', ['#fff', '#F4EDFF'], TONES.purple.line, EDGE) +
    shape('M9 26 L50 48 V95 L9 70 Z', ['#F1E9FE', '#DCCCF8'], TONES.purple.line, EDGE) +
    shape('M91 26 L50 48 V95 L91 70 Z', ['#DECFFA', '#C9B2F2'], TONES.purple.line, EDGE) +
    dot(50, 26, 10, 6, TONES.pink.dark) +
    dot(20, 42, 4.6, 6) +
    dot(38, 76, 4.6, 6) +
    [
      [61, 55],
      [79, 45],
      [61, 77],
      [79, 67],
    ]
      .map(([x, y]) => dot(x, y, 4.6, 6))
      .join('')
  );
};

/**
 * Both tools are drawn upright around the origin, then leaned 42 degrees to opposite sides about
 * the same point, so they cross there with the hammer on top.
 */
const tools = () =>
  place(
    stroke('M0 -20 V48', TONES.blue.line, 17) +
      stroke('M0 -20 V48', TONES.blue.base, 10) +
      solid('M-8 -54 C-24 -46 -26 -26 -12 -16 H12 C26 -26 24 -46 8 -54 V-36 H-8 Z', 'blue'),
    { x: 50, y: 52, rotate: 42 },
  ) +
  place(
    stroke('M0 -24 V46', TONES.wood.line, 17) +
      stroke('M0 -24 V46', TONES.wood.base, 10) +
      solid('M-28 -50 H18 Q30 -48 30 -34 L18 -26 H-28 Z', 'grey'),
    { x: 50, y: 52, rotate: -42 },
  );

/**
 * `oval` has no outline, so a larger dark oval under a light one forms the edge of the brim.
 */
const strawHat = () =>
  oval(50, 70, 47, 20, TONES.wood.line) +
  oval(50, 69, 43.5, 16.5, TONES.wood.light) +
  solid('M22 68 C20 40 30 16 50 16 C70 16 80 40 78 68 C64 76 36 76 22 68 Z', 'wood') +
  shape(
    'M22 66 C22 62 21.6 58 22 54 C36 62 64 62 78 54 C78.4 58 78 62 78 66 C64 76 36 76 22 66 Z',
    TONES.pink.base,
    TONES.pink.line,
    2.6,
  ) +
  solid('M76 62 C66 50 88 46 84 58 C96 56 92 74 80 68 C82 80 66 78 76 62 Z', 'pink') +
  gloss('M33 44 C34 34 38 28 44 26');

/**
 * The body covers the upper part of the knot, which starts at 70, and leaves what lies below 74.
 */
const balloon = () =>
  stroke('M50 74 C60 82 42 88 52 98', TONES.purple.line, 4) +
  solid('M44 80 L50 70 L56 80 Z', 'purple') +
  solid('M50 4 C74 4 84 22 82 40 C80 58 64 74 50 74 C36 74 20 58 18 40 C16 22 26 4 50 4 Z', 'purple') +
  gloss('M31 36 C31 26 35 19 42 16');

/** Things of house and garden, by the names of the emoji set, in a square of 100. */
export const UTENSILS: Record<string, () => string> = {
  'honey-pot': honeyPot,
  'potted-plant': plantInPot,
  basket,
  'speaker-high-volume': speaker,
  loudspeaker,
  key,
  'game-die': die,
  'hammer-and-wrench': tools,
  'womans-hat': strawHat,
  balloon,
};

/*
 * Builds small pictures as strings of SVG markup and offers them in one table under emoji names. A
 * picture is a sum of pieces from the helpers of solid.ts and svg.ts, and since SVG paints in
 * document order, the first piece lies at the back and the last in front; reordering the terms
 * changes what covers what. The table holds functions, so a picture is put together when someone
 * calls its entry. likeness.ts spreads the table into its own and scales the result from the
 * square of 100 to the wanted size.
 */
import { TONES, type Tone } from './colour';
import { block, EDGE, gloss, STEEL, solid } from './solid';
import { disc, place, shape, stroke } from './svg';

const FLAME: Tone = { light: '#FFC25E', base: '#FF7250', dark: '#E85A3C', line: '#B8432A' };
/**
 * The spread must come first, so that the brown line replaces the one of the white tone. The line
 * also serves for creases and feathers inside the fur shapes.
 */
const FUR: Tone = { ...TONES.white, line: '#A5836A' };
/**
 * The rays of the sun take the whole tone and its disc takes the line, so both have the same
 * outline colour.
 */
const AMBER: Tone = { light: '#FFB968', base: '#FF8F42', dark: '#EC7426', line: '#B5590F' };
const ROUGE: Tone = { light: '#FF9DB0', base: '#EE5577', dark: '#CF3F62', line: '#9C2B49' };

/** A white line with an outline, for signs on a coloured plate. */
const white = (path: string, line: string, width = 9) =>
  stroke(path, line, width + 2 * EDGE) + stroke(path, '#fff', width);

/**
 * The pale inner flame has no outline and must follow the outer one, which would otherwise cover
 * it.
 */
const fire = () =>
  solid(
    'M54 4 C58 26 88 40 86 66 C84 98 16 98 14 66 C13 50 24 42 26 27 C36 33 40 41 40 48 C50 38 55 24 54 4 Z',
    FLAME,
  ) +
  shape('M52 46 C56 60 68 64 66 77 C64 94 36 94 34 77 C33 69 40 67 42 58 C48 61 52 55 52 46 Z', '#FFF0A0') +
  gloss('M24 66 C24 60 27 55 30 51');

/**
 * One path makes the moon: two curves bulge round the left and bottom to 93, 60, and the last
 * curve cuts the hollow on the way back to 60, 7.
 */
const crescent = () =>
  solid('M60 7 C18 6 -2 54 28 80 C52 101 86 88 93 60 C66 72 40 44 60 7 Z', 'yellow') +
  gloss('M24 44 C26 34 31 27 38 22');

/**
 * The rays stand 36 degrees apart, ten to a full turn. Each is drawn upright round 0, 0 and then
 * moved to the centre; its curve peaks at y = -47.5, so the top ray ends 2.5 below the edge of the
 * square. A given face replaces the gloss.
 */
const sun = (face = '') =>
  Array.from({ length: 10 }, (_, ray) =>
    place(solid('M-9 -33 Q0 -62 9 -33 Z', AMBER), { x: 50, y: 50, rotate: ray * 36 }),
  ).join('') +
  disc(50, 50, 31, ['#FFF8D0', '#FFE07A'], AMBER.line, EDGE) +
  (face || gloss('M31 45 C33 37 38 33 44 31'));

/**
 * Drawn in the coordinates of the sun's disc, symmetrical about x = 50. It must move along if the
 * disc does.
 */
const smile =
  stroke('M36 48 Q41 41 46 48 M54 48 Q59 41 64 48 M43 57 Q50 65 57 57', '#8A4A12', 3.6) +
  disc(34, 57, 4.5, '#FF9D7A') +
  disc(66, 57, 4.5, '#FF9D7A');

/**
 * The gloss follows the long upper left edge, about five units inside it.
 */
const bolt = () => solid('M60 4 L16 56 H42 L34 96 L84 38 H56 Z', 'yellow') + gloss('M50 22 L34 42');

/**
 * The leaf comes after the stem to hide its upper end, and the veins come after the leaf.
 */
const leafInWind = () =>
  stroke('M54 80 H80 C94 80 93 62 81 63 M44 94 H66', TONES.leaf.line, 7) +
  stroke('M12 92 L34 66', TONES.leaf.line, 7) +
  solid('M28 70 C8 36 34 4 88 6 C92 54 64 80 28 70 Z', 'leaf') +
  stroke('M30 68 L66 28 M48 48 L46 30 M48 48 L66 48', TONES.leaf.line, 3.4, 0.7) +
  gloss('M30 40 C34 28 42 21 52 18');

/**
 * The parts overlap downwards: the stick ends at y = 50 under a collar from 44 to 64, whose foot
 * is hidden by the case from 60. All are centred on x = 50.
 */
const lipstick = () =>
  solid('M37 50 V24 C37 16 52 6 63 6 V50 Z', ROUGE) +
  gloss('M45 42 V24') +
  block(32, 44, 36, 20, 'yellow') +
  block(26, 60, 48, 35, 'purple') +
  gloss('M35 68 V86');

/**
 * Two circles of the same radius make the band: widths 15 and 8 leave a dark border of 3.5 on both
 * sides. The stone then covers the top of the band.
 */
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

/**
 * The pages are a block behind the cover, shifted right and down. They show as a strip of 4 at the
 * right and 10 at the bottom, where the line at y = 88 lies.
 */
const book = () =>
  block(24, 12, 62, 82, 'cream') +
  stroke('M30 88 H80', TONES.wood.base, 2.5) +
  block(14, 6, 68, 78, 'pink') +
  stroke('M27 9 V81', TONES.pink.dark, 6) +
  disc(54, 42, 16, ['#fff', TONES.yellow.light], TONES.yellow.line, 3) +
  shape('M54 31 L57 39 L65 42 L57 45 L54 53 L51 45 L43 42 L51 39 Z', TONES.yellow.dark);

/**
 * The curves push a knob out at the top and at the right, and the one on the left side cuts a
 * socket inwards.
 */
const puzzle = () =>
  solid(
    'M12 34 H34 C22 8 64 8 52 34 H74 V54 C100 42 100 84 74 72 V94 H12 V72 C36 84 36 42 12 54 Z',
    'green',
  ) + gloss('M21 43 H30');

/**
 * A tooth reaches from 26 to 46 units from the centre. The disc of radius 32 comes later and hides
 * the inner 6. The hole is a white disc, so no background shows through it.
 */
const gear = () =>
  Array.from({ length: 8 }, (_, tooth) =>
    place(block(-9, -46, 18, 20, STEEL), { x: 50, y: 50, rotate: tooth * 45 }),
  ).join('') +
  disc(50, 50, 32, [STEEL.light, STEEL.base], STEEL.line, EDGE) +
  disc(50, 50, 13, '#fff', STEEL.line, EDGE) +
  gloss('M28 44 C30 36 35 31 41 29');

const again = () => {
  // The sweep flag 0 leads the arc counterclockwise, from the right over the top to the head at
  // the left.
  const arrow = white('M80 45 A31 31 0 0 0 25 34 M22 17 L22 38 L43 35', TONES.green.line);
  // A half turn and a shift by 100 take a point x, y to 100 - x, 100 - y, so the second arrow
  // starts at 20, 55 and completes the circle.
  return arrow + place(arrow, { x: 100, y: 100, rotate: 180 });
};

/**
 * The door leaf hangs at x = 22. Its free edge at x = 42 lies lower at both ends, which makes it
 * look open.
 */
const wayOut = () =>
  block(12, 6, 54, 88, 'wood') +
  block(22, 16, 34, 78, 'cream') +
  solid('M22 16 L42 25 V98 L22 94 Z', 'wood') +
  disc(36, 60, 3.4, TONES.yellow.base, TONES.yellow.line, 2) +
  white('M54 54 H88 M76 41 L89 54 L76 67', TONES.pink.line, 8);

/**
 * The numbers are the centres of the columns. They stand from y = 40 to 80, overlap the base by 2,
 * and have their tops hidden by the roof, which reaches down to 44.
 */
const temple = () =>
  block(12, 78, 76, 16, 'cream') +
  [24, 41.5, 59, 76].map((x) => block(x - 6, 40, 12, 40, 'white')).join('') +
  solid('M50 6 L95 34 V44 H5 V34 Z', 'cream') +
  disc(50, 29, 7, [TONES.pink.light, TONES.pink.base], TONES.pink.line, 2.6);

/**
 * The cream flap covers the left part of the dark opening, so the entrance looks half open.
 */
const tent = () =>
  stroke('M50 22 V5', TONES.wood.line, 6) +
  solid('M50 4 L72 11 L50 18 Z', 'pink') +
  solid('M50 20 L95 88 H5 Z', 'green') +
  stroke('M50 22 L26 86 M50 22 L74 86', '#fff', 6, 0.55) +
  shape('M50 44 L68 88 H32 Z', ['#8A6A4C', '#6B4E38'], TONES.green.line, EDGE) +
  solid('M50 44 L48 88 H32 Z', 'cream');

/**
 * Drawn upright round 0, 0 and then turned, which brings the tip to about 19, 84. The cone is 8
 * wide at y = 38, exactly the width of the lead there.
 */
const pencil = () =>
  place(
    block(-11, -50, 22, 18, 'pink') +
      solid('M-11 -36 H11 V24 L0 46 L-11 24 Z', 'yellow') +
      shape('M-11 24 H11 L0 46 Z', TONES.cream.base, TONES.yellow.line, EDGE) +
      shape('M-4 38 H4 L0 46 Z', '#6B4432') +
      stroke('M-3 -28 V18', '#fff', 4, 0.7),
    { x: 50, y: 50, rotate: 42 },
  );

/**
 * Head and legs come before the shell, which hides their inner ends.
 */
const tortoise = () =>
  solid('M70 56 C74 36 98 38 97 56 C96 70 82 74 70 70 Z', 'green') +
  disc(87, 53, 3, '#4A3428') +
  stroke('M84 62 Q89 65 92 61', '#4A3428', 2.6) +
  block(18, 66, 16, 20, 'green') +
  block(56, 66, 16, 20, 'green') +
  solid('M6 72 C4 8 84 8 82 72 Q44 80 6 72 Z', 'leaf') +
  stroke(
    'M30 34 L44 26 L58 34 V50 L44 58 L30 50 Z M30 50 L16 58 M58 50 L72 58 M44 58 V74',
    TONES.leaf.line,
    3.4,
    0.7,
  ) +
  gloss('M17 50 C19 42 22 36 27 32');

/**
 * The right half mirrors the left: x becomes 100 - x. Change both together. The head comes after
 * the ears to cover their roots.
 */
const hare = () =>
  solid('M34 48 C18 30 16 2 28 3 C40 4 44 26 46 44 Z', FUR) +
  solid('M66 48 C82 30 84 2 72 3 C60 4 56 26 54 44 Z', FUR) +
  stroke('M30 14 C30 24 33 32 37 39 M70 14 C70 24 67 32 63 39', TONES.pink.base, 6) +
  solid('M50 36 C78 36 90 54 86 72 C82 92 66 96 50 96 C34 96 18 92 14 72 C10 54 22 36 50 36 Z', FUR) +
  disc(35, 66, 4.6, '#4A3428') +
  disc(65, 66, 4.6, '#4A3428') +
  disc(26, 77, 6, TONES.pink.light) +
  disc(74, 77, 6, TONES.pink.light) +
  stroke('M44 78 Q47 83 50 78 Q53 83 56 78', '#4A3428', 3);

/** A glove that points. */
const pointing = () =>
  solid(
    'M36 52 V16 C36 2 56 2 56 16 V42 H72 C86 42 90 52 88 64 L84 84 Q82 95 70 95 H44 Q36 95 31 88 L13 62 C7 51 20 44 27 52 L36 62 Z',
    FUR,
  ) +
  stroke('M56 42 V56 M70 43 V56', FUR.line, EDGE) +
  stroke('M45 16 V34', '#fff', 5);

const castle = () => {
  // `x` is the middle of the tower and `top` the upper end of its wall, which reaches down to y =
  // 92 at any height. The roof rises 30 above that and juts out 5 at both sides: a tower at 50
  // with top 32 has its tip at y = 2.
  const tower = (x: number, top: number, tone: 'pink' | 'purple') =>
    block(x - 10, top, 20, 92 - top, 'cream') +
    solid(`M${x} ${top - 30} L${x + 15} ${top + 2} H${x - 15} Z`, tone) +
    stroke(`M${x} ${top + 16} V${top + 22}`, TONES.cream.line, 6);
  // From back to front: the inner pink towers, the wall, the purple towers, and last the gate, as
  // wide as the middle tower.
  return (
    tower(32, 38, 'pink') +
    tower(68, 38, 'pink') +
    block(16, 58, 68, 36, 'cream') +
    tower(14, 54, 'purple') +
    tower(86, 54, 'purple') +
    tower(50, 32, 'purple') +
    shape('M40 94 V76 C40 64 60 64 60 76 V94 Z', ['#C79A6B', '#9B6C43'], TONES.cream.line, EDGE)
  );
};

/**
 * The end plates overlap the body by 2 each, and the steel needle lies behind everything.
 */
const spool = () =>
  stroke('M62 82 L92 22', STEEL.line, 8) +
  stroke('M62 82 L92 22', STEEL.light, 3.5) +
  solid('M22 24 H66 C60 40 60 62 66 78 H22 C28 62 28 40 22 24 Z', 'blue') +
  stroke('M27 36 L61 30 M28 48 L60 42 M28 60 L60 54 M26 71 L62 66', TONES.blue.dark, 4) +
  block(14, 8, 60, 18, 'wood') +
  block(14, 76, 60, 18, 'wood');

/**
 * The star is drawn round its own centre, so that it turns in place, and covers the upper end of
 * the stick.
 */
const wand = () =>
  stroke('M10 90 L54 46', TONES.purple.line, 15) +
  stroke('M10 90 L54 46', TONES.purple.base, 8) +
  place(
    solid('M0 -34 L10 -12 L34 -10 L16 7 L21 31 L0 18 L-21 31 L-16 7 L-34 -10 L-10 -12 Z', 'yellow') +
      gloss('M-6 -4 L0 -18', 4),
    { x: 60, y: 40, rotate: 16 },
  ) +
  disc(18, 36, 6, TONES.pink.light, TONES.pink.line, 3) +
  disc(84, 82, 6, TONES.blue.light, TONES.blue.line, 3);

/**
 * Neck and body are one outline, so no seam shows between them.
 */
const swan = () =>
  solid(
    'M22 30 C20 6 56 2 56 28 C56 44 40 48 42 60 C60 40 84 40 96 48 C92 82 72 92 50 92 C26 92 16 76 24 56 C28 46 40 38 40 28 C40 20 34 20 32 30 Z',
    FUR,
  ) +
  solid('M31 24 L8 32 L30 36 Z', 'yellow') +
  disc(38, 20, 3, '#4A3428') +
  stroke('M52 66 C62 56 76 54 88 56 M56 78 C66 70 76 68 84 68', FUR.line, 3.4, 0.7);

/**
 * The ribbons mirror each other and cross, pink over blue. The disc starts at y = 38 and hides
 * their ends at 56.
 */
const medal = () =>
  solid('M22 4 H44 L60 46 L42 56 Z', 'blue') +
  solid('M78 4 H56 L40 46 L58 56 Z', 'pink') +
  disc(50, 66, 28, [TONES.yellow.light, TONES.yellow.base], TONES.yellow.line, EDGE) +
  disc(50, 66, 20, 'none', '#fff', 2.6) +
  shape('M50 52 L54 62 L65 63 L57 70 L59 80 L50 75 L41 80 L43 70 L35 63 L46 62 Z', TONES.yellow.dark);

/** Things of wardrobe, battle and travel, by the names of the emoji set, in a square of 100. */
export const KEEPSAKES: Record<string, () => string> = {
  fire,
  'crescent-moon': crescent,
  // Callers of the table pass no arguments, so these two entries fix the face themselves.
  sun: () => sun(),
  'sun-with-face': () => sun(smile),
  'leaf-fluttering-in-wind': leafInWind,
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
  tent,
  castle,
  thread: spool,
  'magic-wand': wand,
  swan,
  'sports-medal': medal,
  pencil,
  turtle: tortoise,
  rabbit: hare,
  'backhand-index-pointing-up': pointing,
  'backhand-index-pointing-down': () => place(pointing(), { x: 100, y: 100, rotate: 180 }),
};

/*
 * Draws a flying flowerpot and the boxes for its deliveries. The pot is put together from layers,
 * of which the left half is drawn and then mirrored, and the order of painting hides where they
 * join. The strings for the layers are made once when the module loads. Boxes come from one
 * function that takes a tone and whether the box is packed.
 */
import { TONES, type Tone } from '../colour';
import { bow } from '../people/bow';
import { motif } from '../people/motifs';
import { icon, type Recipe, type SkinBook, size, strip } from '../recipes';
import { type Drawing, disc, mirrored, oval, place, rounded, shape, stroke } from '../svg';

const { pink, yellow, green, blue, wood, white, leaf } = TONES;
/**
 * Two tones of this book's own, with the same four shades as those in TONES, so they fit `filled`
 * and `box`.
 */
const CLAY: Tone = { light: '#FBC9A0', base: '#F0A070', dark: '#DB8154', line: '#A85A36' };
const RED: Tone = { light: '#FFB3AE', base: '#F6807F', dark: '#E35F66', line: '#B23F4B' };

const POT = { width: 400, height: 410 };
/**
 * Mirrors at x 200, the middle of the pot: a leaf at 46 gets a partner at 354. Parts that lie on
 * the middle, such as the heart, are left out of it, or they would be painted twice.
 */
const both = (body: string) => body + mirrored(body, POT.width);
const filled = (path: string, { light, base, dark, line }: Tone) => shape(path, [light, base, dark], line, 3);

/** A bellflower, from which the pot hangs like the basket of a balloon. */
const canopy =
  stroke('M200 22 Q198 8 212 5', leaf.line, 7) +
  stroke('M200 22 Q198 8 212 5', leaf.base, 3.5) +
  both(filled('M200 20 C110 14 52 60 46 128 Q70 108 96 136 Q130 110 200 120 Z', pink)) +
  both(
    filled('M200 20 C140 24 100 70 96 136 Q126 114 158 142 L200 120 Z', { ...yellow, dark: yellow.base }),
  ) +
  filled('M200 20 C166 40 152 90 158 142 Q200 116 242 142 C248 90 234 40 200 20 Z', pink) +
  both(filled('M200 18 Q166 12 150 40 Q180 44 200 28 Z', leaf)) +
  stroke('M72 92 Q82 66 106 50', '#fff', 6, 0.6) +
  motif('flower', white, 200, 88, 1.7);

/**
 * The line of 3 on the line of 6 leaves a dark edge of 1.5. The vines run from y 126 to 292, so
 * their ends disappear behind the canopy and the rim of the pot.
 */
const vines = both(
  stroke('M52 126 Q58 220 80 292', leaf.line, 6) +
    stroke('M52 126 Q58 220 80 292', leaf.base, 3) +
    motif('leaf', green, 46, 176, 1.2, -50) +
    motif('leaf', green, 56, 240, 1.2, -60),
);

/**
 * The roots, at x 100 and 108, lie inside the outline of the pot and are hidden once the pot is
 * painted over them.
 */
const wings = both(
  shape(
    'M100 344 C70 300 30 296 6 304 Q8 326 30 332 Q18 340 20 346 Q34 360 54 356 Q50 372 62 376 Q88 380 108 366 Z',
    ['#fff', blue.light],
    blue.dark,
    3,
  ) + stroke('M30 332 Q60 334 86 348 M54 356 Q72 354 90 358', blue.base, 2.5),
);

const pot =
  filled('M88 318 H312 L290 388 Q286 402 270 402 H130 Q114 402 110 388 Z', CLAY) +
  rounded({ x: 68, y: 286, width: 264, height: 42, radius: 16 }, [CLAY.light, CLAY.base], CLAY.line, 3) +
  stroke('M88 298 H170', '#fff', 5, 0.55) +
  disc(200, 364, 27, ['#fff', wood.light], CLAY.line, 2.5) +
  motif('heart', pink, 200, 365, 1.5) +
  both(motif('flower', yellow, 140, 362, 1));

/**
 * Painted from back to front. With the pot before the wings or the vines, their ends would show on
 * the clay.
 */
const flowerpot: Recipe = () => ({
  ...POT,
  body: oval(200, 402, 110, 7, '#44802C', 0.2) + vines + canopy + wings + pot,
});

/**
 * Side of a box, also used as the view when one is enlarged.
 */
const BOX = 76;

/** A box for goods. An open one has a label for the picture of the goods. */
function box(tone: Tone, isPacked = false): Drawing {
  const side = rounded(
    { x: 2, y: 2, width: 72, height: 72, radius: 12 },
    [tone.base, tone.dark],
    tone.line,
    3,
  );
  // Starts 7 inside the box on each side, which leaves a frame of the stronger tone round the pale
  // field.
  const label = rounded({ x: 9, y: 9, width: 58, height: 58, radius: 9 }, ['#fff', tone.light]);
  const ribbon =
    stroke('M38 7 V69 M7 36 H69', yellow.light, 8) + place(bow(0, 0, yellow, 0.62), { x: 38, y: 32 });
  // A packed box gets the ribbon in place of the label, never both.
  return { width: BOX, height: BOX, body: side + (isPacked ? ribbon : label) };
}

/**
 * `strip` takes recipes, so the finished drawings are wrapped in functions. The packed red box
 * comes first, then the open yellow and green ones.
 */
export default {
  flowerpot,
  clip_box: strip(...[box(RED, true), box(yellow), box(green)].map((drawing) => () => drawing)),
  // The view stays at 76 while the picture grows to 128, which enlarges the box about 1.7 times.
  // The spread has to come first, or it would restore the old width and height.
  red: () => ({ ...box(RED, true), width: 128, height: 128, view: [0, 0, BOX, BOX] }),
  lock: size(96, 96, icon('locked')),
} satisfies SkinBook;

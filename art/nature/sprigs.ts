/*
 * Builds small plants as strings of SVG elements, which `SPRIGS` offers by name. Stems, leaves and
 * ears are drawn here, while the larger flower heads come from `BLOSSOMS` and are only scaled and
 * turned. Later strings are painted over earlier ones, so the order of the additions decides what
 * covers what.
 */
import { TONES, type Tone } from '../colour';
import { gloss, solid } from '../solid';
import { disc, place, shape, stroke } from '../svg';
import { BLOSSOMS } from './blossoms';

const SOIL: Tone = { light: '#C58C62', base: '#9B6240', dark: '#7A4A2C', line: '#6A3F25' };
const FADED: Tone = { light: '#F2D3D6', base: '#D5A3AE', dark: '#B27C8A', line: '#8C5A68' };

/**
 * The wide dark stroke must come first: the narrow one on top then leaves a rim of (8 - 3) / 2 =
 * 2.5 units on each side.
 */
const stem = (path: string) => stroke(path, TONES.leaf.line, 8) + stroke(path, TONES.leaf.base, 3);

/** A leaf that grows upwards from the point `x`, `y`. */
const leaf = (x: number, y: number, rotate: number, scale = 1) =>
  place(
    solid('M0 0 C-20 -12 -18 -36 0 -48 C18 -36 20 -12 0 0 Z', 'leaf') +
      stroke('M0 -6 V-34', TONES.leaf.light, 3),
    { x, y, rotate, scale },
  );

/**
 * The soil comes last, since its upper edge at 68 has to hide the foot of the stem at 78.
 */
const seedling = () =>
  stem('M50 78 C52 62 50 52 50 42') +
  leaf(50, 46, -58, 1.02) +
  leaf(50, 46, 58, 1.02) +
  solid('M14 92 C14 74 34 68 50 68 C66 68 86 74 86 92 Q50 100 14 92 Z', SOIL);

const herb = () =>
  stem('M24 92 C40 70 54 44 66 20') +
  leaf(34, 76, -66, 0.8) +
  leaf(46, 56, -54, 0.8) +
  leaf(36, 76, 96, 0.8) +
  leaf(49, 54, 88, 0.8) +
  leaf(62, 34, 24, 0.62) +
  leaf(58, 38, -40, 0.6);

/** An ear of grain on its stalk, which grows upwards from the point `x`, `y`. */
const ear = (x: number, y: number, rotate: number) => {
  const grain = solid('M0 0 C-9 -6 -9 -17 0 -24 C9 -17 9 -6 0 0 Z', 'yellow');
  // Three pairs, 13 units apart, so that grains 24 units long overlap. A lean of -36 also moves
  // the foot by -36 / 9 = -4, so the left grain stands left of the stalk and tilts outwards.
  const rows = [0, -13, -26].flatMap((high) =>
    [-36, 36].map((lean) => place(grain, { x: lean / 9, y: high, rotate: lean })),
  );
  return place(rows.join('') + place(grain, { y: -36 }), { x, y, rotate });
};

/**
 * Each ear starts 4 units below the end of its stalk, which hides the join. The upright ear is
 * painted last, over the other two.
 */
const grain = () =>
  stem('M50 94 C44 76 34 64 25 52 M50 94 V46 M50 94 C56 76 66 64 75 52') +
  leaf(46, 92, -62, 0.74) +
  leaf(54, 92, 62, 0.74) +
  ear(25, 56, -24) +
  ear(75, 56, 24) +
  ear(50, 50, 0);

const tulip = () =>
  stem('M50 50 V94') +
  leaf(49, 94, -38, 0.86) +
  leaf(51, 94, 38, 0.86) +
  place(BLOSSOMS.tulip(TONES.pink), { x: 50, y: 38, scale: 0.86 });

const sunflower = () => place(BLOSSOMS.sunflower(TONES.yellow), { x: 50, y: 50, scale: 0.96 });

/**
 * The stem rises, bends over and ends at 74, 38. The turn of 172 degrees makes the flower hang
 * down from there.
 */
const wilted = () =>
  stem('M46 96 C44 60 40 20 62 18 C74 18 76 28 74 38') +
  leaf(45, 82, 74, 0.7) +
  leaf(44, 78, -112, 0.66) +
  place(BLOSSOMS.tulip(FADED), { x: 74, y: 54, rotate: 172, scale: 0.62 }) +
  shape('M22 90 C16 84 20 76 28 78 C34 80 34 90 22 90 Z', FADED.base, FADED.line, 2.4);

/**
 * The paper follows the flowers and leaves to cover their lower parts, and the ribbon follows the
 * paper.
 */
const bouquet = () =>
  leaf(34, 48, -50, 0.8) +
  leaf(66, 48, 50, 0.8) +
  place(BLOSSOMS.daisy(TONES.yellow), { x: 26, y: 38, scale: 0.44 }) +
  place(BLOSSOMS.round(TONES.blue), { x: 74, y: 38, scale: 0.44 }) +
  place(BLOSSOMS.rose(TONES.pink), { x: 50, y: 28, scale: 0.56 }) +
  place(BLOSSOMS.round(TONES.purple), { x: 50, y: 52, scale: 0.34 }) +
  solid('M12 50 Q30 66 50 60 Q70 66 88 50 L60 98 H40 Z', 'cream') +
  stroke('M34 66 L46 92 M66 66 L54 92', TONES.cream.dark, 3) +
  stroke('M34 82 H66', TONES.pink.line, 10) +
  stroke('M34 82 H66', TONES.pink.base, 5);

/**
 * Five petals, 360 / 5 = 72 degrees apart. Their feet meet in the middle, where the disc covers
 * the joints.
 */
const cherryBlossom = () => {
  const petal =
    solid('M0 2 C-12 -6 -27 -24 -12 -47 L0 -40 L12 -47 C27 -24 12 -6 0 2 Z', 'pink') +
    stroke('M0 -10 V-24', TONES.pink.dark, 3, 0.7);
  return (
    [0, 72, 144, 216, 288].map((rotate) => place(petal, { x: 50, y: 53, rotate })).join('') +
    disc(50, 53, 9, [TONES.yellow.light, TONES.yellow.base], TONES.yellow.line, 3) +
    gloss('M38 20 C36 24 36 28 37 31', 4)
  );
};

/** Plants, by the names of the emoji set, in a square of 100. */
export const SPRIGS: Record<string, () => string> = {
  seedling,
  herb,
  'sheaf-of-rice': grain,
  tulip,
  sunflower,
  blossom: () => place(BLOSSOMS.round(TONES.purple), { x: 50, y: 54, scale: 1.02 }),
  hibiscus: () => place(BLOSSOMS.rose(TONES.pink), { x: 50, y: 54, scale: 1.04 }),
  'cherry-blossom': cherryBlossom,
  'wilted-flower': wilted,
  bouquet,
};

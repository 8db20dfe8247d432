/*
 * Draws a plant from its Species: on its bed in a given stage, without the bed, or as a picture on
 * a bag of seeds. flower chooses the ground and the stage, and hands the later stages to grown,
 * which adds buds or open blossoms to the stems. The drawings centre on x = 100, and pieces are
 * joined from back to front. Nothing here is random, so equal arguments give equal output.
 */
import { TONES } from '../colour';
import { mirrored, oval, place, shape, stroke } from '../svg';
import { blossom, type Species } from './blossoms';

const WIDTH = 200;
const LEAF = TONES.leaf;

/**
 * The leaf grows from 0, 0 to the right, and all its measures are fractions of the length. A
 * negative angle lifts the tip. With a length of 50 the tip is at 50, -3 and the vein runs from 5
 * to 43.
 */
function leaf(x: number, y: number, length: number, angle: number): string {
  const edge = `M0 0 C${length * 0.2} ${-length * 0.42} ${length * 0.75} ${-length * 0.42} ${length} ${-length * 0.06} C${length * 0.7} ${length * 0.26} ${length * 0.2} ${length * 0.22} 0 0 Z`;
  const vein = `M${length * 0.1} ${-length * 0.04} Q${length * 0.5} ${-length * 0.14} ${length * 0.86} ${-length * 0.07}`;
  return place(shape(edge, [LEAF.light, LEAF.base], LEAF.line, 2.2) + stroke(vein, LEAF.light), {
    x,
    y,
    rotate: angle,
  });
}

const leaves = (y: number, length: number, angle: number) => {
  const one = leaf(100, y, length, angle);
  return one + mirrored(one, WIDTH);
};

/**
 * The wider, darker stroke underneath leaves a rim of 2 on each side.
 */
const stem = (path: string, width: number) =>
  stroke(path, LEAF.line, width + 4) + stroke(path, LEAF.base, width);

/** A hexagonal bed round the cell of a flower. Neighbouring beds fit together like a honeycomb. */
function bed(): string {
  // Gives the outline round 100, 200 without closing it, so callers add Z. Size 97 puts the side
  // corners at x = 3 and 197; down shifts the whole shape.
  const hexagon = (size: number, down = 0) =>
    [
      [-1, 0],
      [-0.5, -0.84],
      [0.5, -0.84],
      [1, 0],
      [0.5, 0.84],
      [-0.5, 0.84],
    ]
      .map(([x, y], index) => `${index ? 'L' : 'M'}${100 + x * size} ${200 + down + y * size}`)
      .join(' ');
  const furrows =
    'M66 168 C82 164 118 164 134 168 M54 186 C76 181 124 181 146 186 M54 232 C76 227 124 227 146 232 M68 248 C84 244 116 244 132 248';
  // The layers go from bottom to top: a translucent shadow 13 lower, a darker hexagon 8 lower that
  // shows as the thickness of the bed, the grass, its bright edge, and then the earth with its
  // furrows.
  return (
    shape(`${hexagon(98, 13)} Z`, '#4E7A3433') +
    shape(`${hexagon(97, 8)} Z`, '#82BC52', '#5C8F3E', 3) +
    shape(`${hexagon(97)} Z`, ['#E6F8B4', '#C4E688', '#AFDA72'], '#6FA548', 3) +
    stroke('M12 194 L54 124 H146 L188 194', '#fff', 3.4, 0.75) +
    shape(`${hexagon(78)} Z`, '#8F5E3C', '#7C4E30', 2.4) +
    shape(`${hexagon(74, 4)} Z`, ['#B47F56', '#C38F63']) +
    stroke(furrows, '#8F5E3C', 3.4, 0.5)
  );
}

const mound = () =>
  shape(
    'M52 214 C60 196 84 190 100 190 C118 190 142 196 148 214 C140 226 62 226 52 214 Z',
    ['#B98058', '#8E5A3A'],
    '#6E432A',
    2.2,
  ) +
  oval(84, 204, 6, 3, '#D2A27A', 0.8) +
  oval(118, 209, 5, 2.5, '#D2A27A', 0.7);

/**
 * The long arc stops short of its start, and the lines back to 100, 208 cut the notch of the leaf.
 */
const lilyPad = () =>
  oval(100, 212, 56, 12, '#3F92B4', 0.3) +
  shape('M100 208 L152 199 A56 13 0 1 1 132 195 Z', [LEAF.light, LEAF.base], LEAF.line, 2.2) +
  stroke('M100 208 L58 204 M100 208 L80 214 M100 208 L122 215', LEAF.dark, 1.6, 0.5);

/**
 * The green cup is painted after the petals and covers their lower end.
 */
function bud(species: Species, x: number, y: number, scale: number, rotate = 0): string {
  const { tone } = species;
  const body =
    shape('M0 -34 C-20 -18 -20 8 0 14 C20 8 20 -18 0 -34 Z', [tone.light, tone.base], tone.dark, 2.2) +
    shape(
      'M-17 -4 C-18 14 -8 20 0 20 C8 20 18 14 17 -4 C10 4 4 2 0 -6 C-4 2 -10 4 -17 -4 Z',
      [LEAF.light, LEAF.base],
      LEAF.line,
      2.2,
    );
  return place(body, { x, y, scale, rotate });
}

/**
 * A flower in one of four stages on its bed. The middle of the bed is at 100, 200, and the foot of the stem is below
 * it.
 */
export function flower(species: Species, stage: number): string {
  // Water flowers get a lily pad and no bed. From stage 2 on the ground is added last, so that it
  // hides the foot of the stem.
  const ground = species.water ? lilyPad() : mound();
  const below = species.water ? '' : bed();
  // Stage 0 and anything below it also show the sprout.
  if (stage <= 1) {
    // The leaf starts at x = 101, so the mirror width is 202 and not WIDTH: 202 - 101 = 101 keeps
    // both leaves on the stem.
    const sprout = leaf(101, 178, 26, -28);
    return below + ground + stem('M100 196 C100 188 100 182 101 176', 5) + sprout + mirrored(sprout, 202);
  }
  // From the bottom up, the pairs of leaves become shorter and steeper.
  if (stage === 2)
    return (
      below +
      stem('M100 200 C98 160 103 120 100 74', 6) +
      leaves(192, 54, -8) +
      leaves(162, 48, -20) +
      leaves(132, 40, -30) +
      leaves(104, 32, -40) +
      leaves(78, 22, -56) +
      ground
    );
  // Stage 3 has closed buds; every higher stage is in bloom.
  return below + grown(species, stage > 3) + ground;
}

/** A plant without its bed, with its foot at 100, 200. */
export function grown(species: Species, open: boolean): string {
  const { side, count, kind } = species;
  // The order is the main stem, the one towards side, then the one opposite. The buds and heads
  // below use the same order, so cutting each list to count keeps every stem with its own flower.
  // With side = 1 the second stem ends at 138, 118 and its bud sits at 139, 112.
  const stems = [
    stem('M100 200 C98 160 103 120 100 84', 7),
    stem(`M100 178 C${100 + side * 8} 150 ${100 + side * 30} 140 ${100 + side * 38} 118`, 5),
    stem(`M100 188 C${100 - side * 10} 170 ${100 - side * 34} 160 ${100 - side * 42} 142`, 5),
  ];
  const green = stems.slice(0, count).join('') + leaves(194, open ? 60 : 56, -8) + leaves(164, 45, -24);
  if (!open) {
    const buds = [
      bud(species, 100, 70, 1),
      bud(species, 100 + side * 39, 112, 0.66, side * 14),
      bud(species, 100 - side * 43, 138, 0.56, -side * 16),
    ];
    return green + buds.slice(0, count).join('');
  }
  const head = blossom(species);
  // With more than one blossom the main head moves 6 away from side to make room for the second.
  const heads = [
    place(head, {
      x: 100 - (count > 1 ? side * 6 : 0),
      y: 62,
      scale: kind === 'ball' ? 1.15 : 1.02,
      rotate: -side * 4,
    }),
    place(head, { x: 100 + side * 44, y: 108, scale: 0.64, rotate: side * 14 }),
    place(head, { x: 100 - side * 46, y: 134, scale: 0.56, rotate: -side * 14 }),
  ];
  // The reversal paints the main head last, in front of the others. It works on the copy made by
  // slice.
  return green + heads.slice(0, count).reverse().join('');
}

/** A bag of seeds that shows its flower, in a space of 200 × 200. */
export function seedBag(species: Species): string {
  // The body of the bag uses both colours, the collar only the lighter one. The band takes the
  // dark colour of the flower, so it matches the blossom in front.
  const sack = ['#F6E3BF', '#DDB984'];
  return (
    shape(
      'M50 62 C38 110 30 160 46 180 C70 194 130 194 154 180 C170 160 162 110 150 62 Z',
      sack,
      '#9B6A3E',
      5,
    ) +
    shape(
      'M54 40 C70 50 130 50 146 40 C152 52 150 62 144 68 C120 76 80 76 56 68 C50 62 48 52 54 40 Z',
      sack[0],
      '#9B6A3E',
      5,
    ) +
    stroke('M52 68 C80 78 120 78 148 68', species.tone.dark, 9) +
    place(blossom(species), { x: 100, y: 130, scale: 0.9 })
  );
}

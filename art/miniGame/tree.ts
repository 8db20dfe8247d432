/*
 * Draws the scenery of the tree-chopping game and its axe, each as SVG painted from back to front.
 * Trunk segments fit when stacked 57 apart, because the bark's lower edge at y 78 follows the same
 * ellipse as the cut face at y 21. The axe is a bare string without a size, meant to be placed
 * inside another drawing.
 */
import { TONES } from '../colour';
import { WOOD } from '../places/wood';
import { type Drawing, disc, gradient, oval, place, shape, stroke } from '../svg';

/** One segment of the trunk. The one above hides its cut face, and all but 57 pixels of its side. */
export function segment(): Drawing {
  const bark = gradient([WOOD.dark, WOOD.light, WOOD.base, WOOD.dark], true);
  // Two half arcs make the ellipse, because SVG draws nothing for an arc that ends where it
  // starts. Its height is a fifth of its width, so a radius of 96.5 gives 19.3, the curve of the
  // bark's lower edge.
  const face = (radius: number) =>
    `M${99.5 - radius} 21 a${radius} ${radius / 5} 0 1 0 ${2 * radius} 0 a${radius} ${radius / 5} 0 1 0 ${-2 * radius} 0`;
  return {
    width: 199,
    height: 100,
    body:
      bark.definition +
      shape('M3 21 V78 A96.5 19.3 0 0 0 196 78 V21 Z', bark.url, WOOD.line, 3) +
      stroke(
        'M28 44 q4 16 0 32 M84 52 q-4 14 0 24 M122 62 q3 12 0 24 M172 44 q-4 14 0 28',
        WOOD.line,
        3,
        0.4,
      ) +
      stroke('M52 48 q3 14 0 30', '#FFFFFF', 4, 0.45) +
      oval(147, 64, 7, 10, WOOD.line, 0.35) +
      shape(face(96.5), '#FBE5B8', WOOD.line, 3) +
      stroke(face(66) + face(38) + face(12), WOOD.base, 2.4),
  };
}

/** A branch to the left, which grows out of the lower right corner. */
export function branch(): Drawing {
  const { leaf, pink } = TONES;
  const crown = shape(
    'M-44 16 C-68 14 -66 -14 -46 -14 C-44 -36 -12 -40 -2 -24 C14 -38 44 -30 42 -10 C64 -8 62 20 42 20 C32 34 8 32 0 24 C-14 34 -36 30 -44 16 Z',
    [leaf.light, leaf.base, leaf.dark],
    leaf.line,
    3,
  );
  const berries = [-32, 4, 32].map((x, index) =>
    disc(x, index % 2 ? 10 : -4, 6, [pink.light, pink.dark], pink.line, 1.6),
  );
  return {
    width: 210,
    height: 187,
    body:
      shape(
        'M208 140 C170 146 130 134 84 108 L72 124 C116 160 164 178 208 180 Z',
        [WOOD.light, WOOD.dark],
        WOOD.line,
        3,
      ) +
      stroke('M186 153 C164 152 142 145 122 135', '#FFFFFF', 3, 0.45) +
      place(crown + berries.join('') + stroke('M-34 -16 C-30 -26 -18 -28 -12 -23', '#FFFFFF', 4, 0.7), {
        x: 68,
        y: 108,
      }),
  };
}

/** The grass that the woodcutter stands on, as wide as the widest screen. */
export function clearing(): Drawing {
  // The heights repeat after three tufts, at y 88, 100 and 112. The gap between 640 and 990 leaves
  // room for the shadow round x 812.
  const tufts = [170, 330, 470, 640, 990, 1160, 1300, 1470].map(
    (x, index) => `M${x - 8} ${88 + (index % 3) * 12} l8 12 l2 -18 l3 18 l9 -11`,
  );
  // The ground runs 10 past the sides and the bottom, so its outline shows only along the top.
  return {
    width: 1624,
    height: 130,
    body:
      shape('M-10 80 C300 6 1324 6 1634 80 V140 H-10 Z', ['#B0DF7C', '#6FB35A'], '#56984C', 3) +
      stroke(tufts.join(' '), '#4F9445', 3, 0.7) +
      oval(812, 116, 190, 34, '#3E7A2C', 0.3),
  };
}

/**
 * The point 0, 0 lies on the handle, 26 above its lower end, so a rotation swings the head about
 * that point.
 */
export const AXE =
  shape('M-6 26 L-5 -130 H7 L6 26 Z', [WOOD.light, WOOD.dark], WOOD.line, 3) +
  shape(
    'M-14 -128 H14 C32 -128 46 -138 54 -150 C76 -124 76 -92 54 -68 C46 -82 32 -92 14 -92 H-14 Z',
    ['#FFFFFF', '#B8C6D8'],
    '#5F7089',
    3.4,
  ) +
  stroke('M54 -132 C62 -118 62 -100 54 -86', '#FFFFFF', 5);

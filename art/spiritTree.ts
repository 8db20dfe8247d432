// The spirit tree, its crystals, and the lights round its prizes.
import { SeededRandom } from '#rules/random';
import { TONES, type Tone } from './colour';
import { BLOSSOMS, ring } from './nature/blossoms';
import { type Drawing, disc, glow, gradient, oval, place, round, shape, stroke } from './svg';

/**
 * These are shares of the lit shape, not lengths: the same values serve a firefly's halo of radius
 * 7 and the heart's of 84.
 */
const CENTRED = { x: 0.5, y: 0.5, radius: 0.5 };

// Small things round the point 0, 0

/** A soft light. */
export function halo(radius: number, colour: string, strength = 0.9): string {
  // The colour reaches zero strength at the rim, so the disc shows no edge. With the default
  // strength, the middle stop has 0.9 × 0.7 = 0.63.
  const { definition, url } = glow(
    [
      [0, '#FFFFFF', strength],
      [0.4, colour, strength * 0.7],
      [1, colour, 0],
    ],
    CENTRED,
  );
  return definition + disc(0, 0, radius, url);
}

/** Beams that fade outwards. */
export function beams(reach: number, colour: string, count = 14): string {
  const { definition, url } = gradient(
    [
      [0, colour, 0.85],
      [1, colour, 0],
    ],
    true,
  );
  // Half the width of a beam at its outer end. With a reach of 140 and 14 beams it is 15, so a
  // beam is 30 wide. Whatever the count, the beams take up a little under half of the circle,
  // which leaves gaps between them.
  const half = round((reach * 1.5) / count);
  return definition + ring(count, `<path d="M0 0 L${reach} ${-half} V${half}Z" fill="${url}"/>`);
}

/**
 * The star is drawn with points 12 from its middle, so a radius of 6 gives a scale of 0.5.
 */
export const twinkle = (radius: number, colour = '#FFFFFF') =>
  place(shape('M0 -12 Q2 -2 12 0 Q2 2 0 12 Q-2 2 -12 0 Q-2 -2 0 -12Z', colour), { scale: radius / 12 });

/**
 * The stem is at 0, 0 and the tip at -32, so a rotated leaf turns about its stem.
 */
export const leaf = ({ light, base, line }: Tone = TONES.leaf) =>
  shape('M0 0 C-13 -8 -12 -24 0 -32 C12 -24 13 -8 0 0Z', [light, base], line, 1.8) +
  stroke('M0 -3 V-20', line, 1.3, 0.5);

/** A crystal of about 52 × 70, round the point 0, 0. */
export function crystal({ light, base, dark, line }: Tone = TONES.pink): string {
  const outline = 'M0 -30 L20 -21 L25 0 L0 36 L-25 0 L-20 -21Z';
  // The outline is drawn twice. The first, filled one shows through as the lower right facet,
  // which has no shape of its own. The last has no fill and covers the edges where the facets
  // meet.
  return [
    shape(outline, [base, dark]),
    shape('M0 -30 L-10 -6 L-25 0 L-20 -21Z', '#FFFFFF'),
    shape('M0 -30 L10 -6 L25 0 L20 -21Z', light),
    shape('M-25 0 L-10 -6 L0 36Z', light),
    shape('M0 -30 L10 -6 L0 36 L-10 -6Z', ['#FFFFFF', light, base]),
    stroke('M-25 0 L-10 -6 H10 L25 0', '#FFFFFF', 1.4, 0.9),
    shape(outline, 'none', line, 2.6),
    ...[-68, 68].map((rotate) => place(leaf(), { y: -28, rotate, scale: 0.7 })),
    disc(0, -29, 4.5, [TONES.yellow.light, TONES.yellow.base], TONES.yellow.line, 1.6),
  ].join('');
}

// The tree

const FOLIAGE: Tone[] = [
  { light: '#5DB596', base: '#479E88', dark: '#3A8879', line: '#2C6B62' },
  { light: '#8FDCA4', base: '#68C296', dark: '#4FAA88', line: '#38856F' },
  { light: '#C4F0A8', base: '#96DC98', dark: '#6FC48E', line: '#48976F' },
];
const BARK: Tone = { light: '#D9A877', base: '#B98458', dark: '#966444', line: '#6B4432' };

type Cloud = readonly [x: number, y: number, halfWidth: number, halfHeight: number];

/** Round clumps of leaves in rows, from back to front, in the coordinates of the stage. */
const CROWN: Cloud[][] = [
  [
    [667, 215, 400, 185],
    [300, 290, 235, 160],
    [1030, 320, 225, 175],
  ],
  [
    [235, 360, 140, 72],
    [500, 340, 150, 74],
    [1110, 425, 125, 70],
    [900, 368, 135, 70],
    [735, 385, 105, 62],
    [1085, 215, 135, 84],
    [270, 165, 145, 82],
  ],
  [
    [520, 112, 160, 78],
    [925, 135, 135, 74],
    [735, 120, 140, 86],
    [170, 250, 108, 62],
    [445, 228, 135, 66],
    [875, 252, 120, 60],
    [680, 272, 120, 60],
    [1075, 315, 115, 56],
  ],
];
/** Top of each string of blossoms, and the number of its blossoms. */
const GARLANDS = [
  [112, 380, 5],
  [160, 410, 3],
  [318, 410, 6],
  [372, 400, 4],
  [452, 396, 5],
  [850, 420, 4],
  [972, 430, 4],
  [1020, 456, 3],
  [1200, 462, 3],
];
const TRUNK =
  'M470 690 C560 668 600 620 602 548 C602 490 530 450 420 370 L470 340 C520 390 570 416 616 440 L580 330 H740 ' +
  'L728 446 C790 430 860 410 930 390 L950 432 C820 464 738 496 734 556 C734 622 780 668 868 690 ' +
  'C820 706 776 696 744 678 C742 700 720 716 700 720 C690 700 680 692 667 690 C650 694 634 708 604 716 ' +
  'C596 704 594 690 594 678 C560 698 516 704 470 690Z';
const GRAIN =
  'M628 470 C640 540 630 620 570 668 M706 480 C700 560 716 626 772 668 M520 420 C560 440 596 462 612 492 ' +
  'M860 436 C800 452 750 474 726 500 M650 630 C648 660 636 680 620 694 M690 634 C694 660 704 680 708 696';

/** An oval with a scalloped edge. */
function scalloped([x, y, halfWidth, halfHeight]: Cloud, random: SeededRandom): string {
  const count = Math.round((halfWidth + halfHeight) / 15);
  const points = Array.from({ length: count }, (_, index) => {
    // Each point strays by at most a fifth of a step, so neighbours stay at least 0.6 of a step
    // apart and never change places. The scallops vary in width, but the outline does not cross
    // itself.
    const angle = ((index + random.between(-0.2, 0.2)) / count) * 2 * Math.PI;
    return [round(x + Math.cos(angle) * halfWidth), round(y + Math.sin(angle) * halfHeight)];
  });
  const arcs = points.map(([fromX, fromY], index) => {
    const [toX, toY] = points[(index + 1) % count];
    // An arc needs a radius of at least half the distance it spans. At 0.6 of it the scallops are
    // a little flatter than half circles. The points run clockwise on the screen, so the sweep
    // flag 1 makes the arcs bulge outwards.
    const radius = round(Math.hypot(toX - fromX, toY - fromY) * 0.6);
    return `A${radius} ${radius} 0 0 1 ${toX} ${toY}`;
  });
  return `M${points[0].join(' ')} ${arcs.join(' ')}Z`;
}

function cloudOfLeaves(cloud: Cloud, tone: Tone, random: SeededRandom): string {
  const [x, y, halfWidth, halfHeight] = cloud;
  const somewhere = () => {
    // The reach keeps tufts and blossoms out of the middle of the cloud and inside its edge.
    const [angle, reach] = [random.between(0, 2 * Math.PI), random.between(0.45, 0.95)];
    return { x: x + Math.cos(angle) * halfWidth * reach, y: y + Math.sin(angle) * halfHeight * reach };
  };
  const tuft = stroke('M-16 0 Q-8 10 0 2 Q8 10 16 0', tone.line, 2.4, 0.35);
  return [
    shape(scalloped(cloud, random), [tone.light, tone.base, tone.dark], tone.line, 3),
    ...Array.from({ length: 4 }, () => place(tuft, somewhere())),
    ...Array.from({ length: 3 }, () =>
      place(BLOSSOMS.round(TONES.white), { ...somewhere(), scale: random.between(0.14, 0.24) }),
    ),
  ].join('');
}

function garland([x, y, count]: number[]): string {
  // The blossoms shrink towards the tip and hang in turn to the left and right of the string. The
  // last one always sits 3 above the string's end: with five, at 34 + 4 × 17 = 102 of 105. A
  // thirteenth would have a scale of 0.
  const blossoms = Array.from({ length: count }, (_, index) =>
    place(BLOSSOMS.round(index % 2 ? TONES.pink : TONES.purple), {
      x: index % 2 ? 3 : -3,
      y: 34 + index * 17,
      rotate: index * 25,
      scale: 0.3 - index * 0.025,
    }),
  );
  return place(stroke(`M0 0 V${20 + count * 17}`, FOLIAGE[1].line, 2.4) + blossoms.join(''), { x, y });
}

function foot(): string {
  const plants = [
    [524, 694, 0.42],
    [560, 712, 0.3],
    [664, 716, 0.34],
    [786, 708, 0.4],
    [826, 692, 0.28],
  ].map(([x, y, scale], index) => {
    // The plant's own scale applies on top of this one: at 0.42 a leaf is drawn at 2.4 × 0.42,
    // about its natural size. The blossom comes after the leaves and hides their stems.
    const leaves = [-70, 70].map((rotate) => place(leaf(), { rotate, scale: 2.4 })).join('');
    return place(leaves + BLOSSOMS.round([TONES.pink, TONES.white, TONES.purple][index % 3]), {
      x,
      y,
      scale,
    });
  });
  return plants.join('');
}

/** The spirit tree. The picture is as wide as the widest screen, with the stage in its middle. */
export function tree(): Drawing {
  // One generator serves the whole tree, first the clouds from back to front, then the fireflies.
  // The fixed seed gives the same picture each time, but an added cloud or an extra draw changes
  // everything that is drawn from it afterwards.
  const random = new SeededRandom('spirit tree');
  // The depth of a row also picks its tone, from dark at the back to light in front, so `FOLIAGE`
  // needs a tone for each row of `CROWN`.
  const [back, ...front] = CROWN.map((row, depth) =>
    row.map((cloud) => cloudOfLeaves(cloud, FOLIAGE[depth], random)).join(''),
  );
  const heart = halo(84, TONES.yellow.light) + place(BLOSSOMS.lotus(TONES.yellow), { scale: 0.72 });
  const fireflies = Array.from({ length: 34 }, () =>
    place(halo(random.between(7, 15), '#FFF3A8', 1), {
      x: random.between(20, 1314),
      y: random.between(40, 640),
    }),
  );
  // Later parts cover earlier ones. The trunk stands before the back row of leaves, and the
  // garlands hang before the trunk but behind the front rows, whose leaves hide the tops of the
  // strings where they overlap.
  const body = [
    oval(667, 696, 300, 44, '#8CCB84', 0.8) + oval(667, 696, 226, 28, '#5FA56C', 0.5),
    back,
    shape(TRUNK, [BARK.dark, BARK.light, BARK.base], BARK.line, 4) + stroke(GRAIN, BARK.line, 3, 0.3),
    place(heart, { x: 668, y: 556 }),
    ...GARLANDS.map(garland),
    ...front,
    foot(),
    ...fireflies,
  ];
  // The view runs from -145 to 1479, so its middle is at 667, the x on which the ground and the
  // largest cloud are centred.
  return { width: 1624, height: 750, view: [-145, 0, 1624, 750], body: body.join('') };
}

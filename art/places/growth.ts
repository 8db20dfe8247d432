// Plants and small things on maps. Each has its foot at the point 0, 0.
import type { Tone } from '../colour';
import { disc, oval, place, shape, stroke } from '../svg';

const TRUNK = ['#C08A5C', '#96643F'];

/**
 * Later strings paint over earlier ones, so the order runs from shadow through trunk and crown to
 * highlights. The crown hides the trunk's top at y -56, and the fruits must come last or the crown
 * would cover them. Without fruits an empty string is added, and the rest stays the same.
 */
export function leafTree(tone: Tone, fruits: boolean): string {
  const places = [
    [-34, -84],
    [4, -100],
    [32, -82],
    [-8, -70],
  ];
  return (
    oval(4, 2, 52, 13, '#5E8F3C', 0.28) +
    shape(
      'M-12 2 C-6 -10 -9 -30 -12 -56 L12 -56 C9 -30 8 -10 15 2 C6 6 -6 6 -12 2 Z',
      TRUNK,
      '#6E432A',
      2.4,
    ) +
    shape(
      'M-52 -62 C-78 -66 -78 -104 -54 -108 C-58 -138 -22 -152 -6 -138 C14 -156 50 -142 48 -114 C76 -112 80 -72 54 -64 C46 -44 14 -42 2 -52 C-14 -40 -44 -44 -52 -62 Z',
      [tone.light, tone.base],
      tone.line,
    ) +
    stroke('M-44 -104 C-40 -126 -20 -134 -8 -124 M10 -128 C26 -136 38 -126 38 -112', '#fff', 5, 0.55) +
    stroke('M-30 -66 C-20 -58 -8 -60 -4 -68 M14 -66 C24 -58 36 -62 40 -72', tone.line, 2.4, 0.45) +
    (fruits ? places.map(([x, y]) => disc(x, y, 7.5, ['#fff', '#FFE1E6'], tone.line, 1.8)).join('') : '')
  );
}

export function fir(tone: Tone): string {
  // Each pair is the height of a tier's outer corners and half its width. They are listed from the
  // bottom up because each higher tier must overlap the peak of the one below. For [-24, 56] the
  // peak is at y -82, the corners at x -56 and 56, and the middle of the hem at y -14. The next
  // tier's hem reaches y -52 and so covers that peak.
  const tiers = [
    [-24, 56],
    [-62, 46],
    [-98, 34],
  ].map(([y, width]) =>
    shape(
      `M0 ${y - 58} C${width * 0.3} ${y - 30} ${width * 0.8} ${y - 12} ${width} ${y} C${width * 0.6} ${y + 12} ${width * 0.3} ${y + 4} 0 ${y + 10} C${-width * 0.3} ${y + 4} ${-width * 0.6} ${y + 12} ${-width} ${y} C${-width * 0.8} ${y - 12} ${-width * 0.3} ${y - 30} 0 ${y - 58} Z`,
      [tone.light, tone.base],
      tone.line,
    ),
  );
  // The trunk ends at y -30, behind the lowest tier, so it has to be drawn before the tiers.
  return (
    oval(4, 2, 52, 13, '#5E8F3C', 0.28) +
    shape('M-9 2 L-7 -30 L7 -30 L9 2 Z', TRUNK, '#6E432A', 2.4) +
    tiers.join('') +
    stroke('M-14 -128 C-18 -116 -24 -108 -28 -104', '#fff', 4, 0.5)
  );
}

export const shrub = (tone: Tone) =>
  oval(2, 1, 38, 8, '#5E8F3C', 0.25) +
  shape(
    'M-36 0 C-50 -20 -30 -36 -18 -30 C-12 -46 14 -46 20 -30 C34 -36 48 -16 36 0 C20 6 -20 6 -36 0 Z',
    [tone.light, tone.base],
    tone.line,
    2.4,
  ) +
  stroke('M-20 -24 C-14 -34 -2 -36 4 -32', '#fff', 4, 0.5);

export const grass = (colour: string) =>
  stroke('M-7 0 C-8 -6 -10 -9 -12 -11 M0 0 C0 -8 0 -11 1 -15 M7 0 C8 -6 10 -8 13 -10', colour, 3);

/**
 * Unlike the plants with a foot, this one has its middle at 0, 0. One petal, 4.6 above the middle,
 * is turned in five steps of 72 degrees. The yellow centre comes last and covers the place where
 * the petals meet.
 */
export const smallFlower = (colour: string) =>
  [0, 72, 144, 216, 288].map((rotate) => place(oval(0, -4.6, 3.8, 3.8, colour), { rotate })).join('') +
  oval(0, 0, 2.8, 2.8, '#FFC94D');

export const rock = () =>
  shape('M-22 4 C-26 -10 -14 -20 -2 -18 C12 -20 24 -8 22 4 C12 9 -12 9 -22 4 Z', '#DAD5CC', '#9C9385', 2.4) +
  stroke('M-12 -8 C-8 -13 0 -14 4 -12', '#fff', 4);

/** Bulrushes at the edge of a water. */
export const reeds = (colour: string) =>
  stroke('M-9 2 C-10 -14 -14 -24 -20 -32 M10 2 C12 -12 17 -20 24 -26 M3 2 C4 -14 8 -26 8 -34', colour, 4.5) +
  stroke('M-3 2 C-4 -18 -5 -30 -4 -44 M6 2 C8 -14 12 -24 15 -34', colour, 2.6) +
  stroke('M-4 -40 V-54 M15 -32 L18 -44', '#A8744A', 7.5) +
  stroke('M-5.5 -43 V-50', '#DDB083', 2);

/**
 * The cap is drawn after the stem, since its hem hangs lower than the stem's top at y -12.
 */
export const toadstool = () =>
  oval(1, 2, 13, 4, '#5E8F3C', 0.3) +
  shape('M-4 2 C-3 -6 -4 -10 -4 -12 H4 C4 -10 3 -6 4 2 C2 4 -2 4 -4 2 Z', '#FFF7E6', '#C9A780', 1.6) +
  shape('M-13 -9 C-13 -26 13 -26 13 -9 C6 -6 -6 -6 -13 -9 Z', ['#FFB3C0', '#F2788F'], '#B94866', 1.8) +
  disc(-4, -15, 2.6, '#fff') +
  disc(5, -13, 2, '#fff');

export function lilyPad(flowering: boolean): string {
  // The arc goes the long way round from one rim point to the other, which leaves a narrow notch
  // that runs to the middle at 0, 0.
  const pad =
    oval(0, 2, 20, 10, '#4FA7C4', 0.4) + shape('M0 0 L18 -5 A20 10 0 1 1 12 -8 Z', '#9BD66A', '#559A3A', 2);
  if (!flowering) return pad;
  return (
    pad +
    place(
      shape(
        'M0 3 C-16 0 -14 -10 -10 -12 C-8 -16 -3 -14 0 -18 C3 -14 8 -16 10 -12 C14 -10 16 0 0 3 Z',
        '#FFC2D4',
        '#D9617F',
        1.8,
      ) + shape('M0 2 C-7 -4 -5 -11 0 -15 C5 -11 7 -4 0 2 Z', '#FFE6EE', '#E58AA4', 1.2),
      { x: -3, y: -6 },
    )
  );
}

/** A cloud with shade at its foot. */
export const puff = (x: number, y: number, size: number, shade = '#E3F0FB') =>
  place(
    shape(
      'M-70 20 C-100 20 -100 -16 -66 -18 C-60 -52 -10 -58 4 -32 C24 -50 62 -36 58 -10 C90 -10 92 20 62 20 Z',
      ['#fff', '#fff', shade],
    ),
    { x, y, scale: size },
  );

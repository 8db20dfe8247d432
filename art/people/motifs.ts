/*
 * Turns a motif's name and a tone into a small SVG drawing at a given place. `motif` looks up the
 * drawing function in `MOTIFS`, and `place` applies position, scale and rotation to what it
 * returns. The drawings are built round 0, 0, many from `fill` for areas and `vein` for fine
 * lines, with later parts painted over earlier ones. A few keep their own colours whatever tone
 * comes in.
 */
import type { Tone } from '../colour';
import { ring } from '../nature/blossoms';
import { disc, oval, place, shape, stroke } from '../svg';
import { DYES } from './dyes';

/**
 * Read while the module loads, as for `heart` below, so the dyes must be ready by then. An import
 * cycle through them could break this.
 */
const { gold, green, red, white, orange, ivory } = DYES;

const fill = (path: string, tone: Tone) => shape(path, [tone.light, tone.base], tone.line, 1.1);
const vein = (path: string, tone: Tone) => stroke(path, tone.line, 0.9, 0.7);
const heart = disc(0, 0, 2.8, gold.base, gold.line, 0.8);

/** Motifs of suits, for prints, clasps and charms. Each is about 20 px wide, round the point 0, 0. */
const MOTIFS = {
  star: (tone) =>
    fill('M0 -11 L3.2 -4 L10.5 -3.2 L5 2 L6.6 9.4 L0 5.6 L-6.6 9.4 L-5 2 L-10.5 -3.2 L-3.2 -4 Z', tone),
  heart: (tone) => fill('M0 9 C-17 -2 -8 -14 0 -5 C8 -14 17 -2 0 9 Z', tone),
  // The ends of the inner arc lie about 16.1 apart, a little more than twice its radius of 8, so
  // SVG enlarges the radius just enough to join them.
  moon: (tone) => fill('M2 -10 A10 10 0 1 0 10 4 A8 8 0 0 1 2 -10 Z', tone),
  sun: (tone) =>
    ring(10, fill('M-2.4 -6 L0 -11.5 L2.4 -6 Z', tone)) +
    disc(0, 0, 6, [tone.light, tone.base], tone.line, 1.1),
  cloud: (tone) => fill('M-6 6 C-13 6 -12 -3 -6 -2 C-6 -10 5 -10 5 -3 C13 -5 13 6 6 6 Z', tone),
  drop: (tone) => fill('M0 -11 C10 2 7 10 0 10 C-7 10 -10 2 0 -11 Z', tone),
  snow: (tone) => {
    const arm = 'M0 0 V-10 M-3 -8.5 L0 -5.5 L3 -8.5';
    // The wide dark ring lies under the narrow light one, which leaves an outline of (2.8 - 1.5) /
    // 2 = 0.65 on both sides. Pairing the strokes arm by arm would put dark lines over light ones
    // in the middle.
    return ring(6, stroke(arm, tone.line, 2.8)) + ring(6, stroke(arm, tone.light, 1.5));
  },
  bolt: (tone) => fill('M4 -11 L-7 2 H-1 L-4 11 L7 -3 H1 Z', tone),
  flame: (tone) =>
    fill('M1 -11 C2 -4 9 -2 8 4 C7 12 -8 12 -8 3 C-8 0 -6 -3 -4 -4 L-3 -1 C-3 -5 -2 -8 1 -11 Z', tone),
  flower: (tone) => ring(6, fill('M0 0 C-8 -13 8 -13 0 0 Z', tone)) + heart,
  sakura: (tone) =>
    ring(5, fill('M0 0 C-7 -4 -5 -10 -2 -11 L0 -8.5 L2 -11 C5 -10 7 -4 0 0 Z', tone)) +
    disc(0, 0, 1.8, DYES.rose.base),
  rose: (tone) =>
    ring(5, disc(0, -5, 5.4, tone.base, tone.line, 1)) +
    disc(0, 0, 6, [tone.light, tone.base], tone.line, 1) +
    vein('M0 0 C3 -2 3 3 0 3 C-5 3 -4 -4 1 -3.5', tone),
  // The outer petals come first, so that the upright one lies on top. With y = 7 its tip is at 7 -
  // 15 = -8, which keeps the flower roughly centred.
  lotus: (tone) =>
    [-70, 70, -36, 36, 0]
      .map((rotate) => place(fill('M0 0 C-6 -5 -4 -11 0 -15 C4 -11 6 -5 0 0 Z', tone), { y: 7, rotate }))
      .join(''),
  bell: (tone) =>
    disc(0, 8, 2.4, gold.base, gold.line, 0.8) +
    fill('M-9 7 C-5 2 -8 -9 0 -9 C8 -9 5 2 9 7 Q6 8 4 5 Q0 9 -4 5 Q-6 8 -9 7 Z', tone),
  leaf: (tone) => fill('M-8 9 C-11 -4 -2 -10 9 -9 C10 2 4 10 -8 9 Z', tone) + vein('M-9 10 L4 -4', tone),
  maple: (tone) =>
    fill('M0 -11 L3 -4 L9 -7 L7 -1 L11 2 L4 4 L5 8 L0 6 L-5 8 L-4 4 L-11 2 L-7 -1 L-9 -7 L-3 -4 Z', tone) +
    vein('M0 11 V-4', tone),
  clover: (tone) => ring(4, fill('M0 0 C-10 -6 -4 -13 0 -8 C4 -13 10 -6 0 0 Z', tone)),
  bamboo: (tone) =>
    [-42, 0, 40]
      .map((rotate) => place(fill('M0 0 C-4 6 -2 13 0 19 C2 13 4 6 0 0 Z', tone), { y: -9, rotate }))
      .join(''),
  feather: (tone) =>
    fill('M-6 8 C-9 -3 0 -10 8 -11 C9 -6 7 -2 4 0 L6 1 C3 6 -1 8 -6 8 Z', tone) + vein('M-8 11 L4 -6', tone),
  shell: (tone) =>
    fill('M-3 9 L-11 -1 Q-11 -7 -6 -7 Q-3 -12 0 -9 Q3 -12 6 -7 Q11 -7 11 -1 L3 9 Z', tone) +
    vein('M-2 7 L-6 -6 M0 7 V-8 M2 7 L6 -6', tone),
  fish: (tone) =>
    fill('M-11 0 C-6 -8 2 -6 5 -1 L11 -6 L9 0 L11 6 L5 1 C2 6 -6 8 -11 0 Z', tone) +
    disc(-6, -1, 1.1, tone.line),
  anchor: (tone) => {
    // The ring at the top ends 0.1 beside its start, because SVG leaves out an arc whose two ends
    // coincide.
    const path = 'M0 -6 V9 M-4 -3 H4 M-8 3 C-6 11 6 11 8 3 M0 -6 a2 2 0 1 1 0.1 0';
    return stroke(path, tone.line, 3.6) + stroke(path, tone.light, 2);
  },
  butterfly: (tone) =>
    fill('M0 0 C-6 -14 -16 -6 -7 1 C-13 8 -3 12 0 2 C3 12 13 8 7 1 C16 -6 6 -14 0 0 Z', tone) +
    stroke('M0 -3 V5', tone.line, 1.6),
  bat: (tone) =>
    fill(
      'M0 -2 L2 -6 L3 -2 Q8 -3 9 -7 Q14 -2 11 4 Q8 0 6 5 Q3 2 0 7 Q-3 2 -6 5 Q-8 0 -11 4 Q-14 -2 -9 -7 Q-8 -3 -3 -2 L-2 -6 Z',
      tone,
    ),
  // The toes follow a parabola: x = ±8 gives y = 64 × 0.08 - 7 = -1.88 and x = ±3 gives -6.28, so
  // the outer ones sit lower.
  paw: (tone) =>
    fill('M0 -1 C9 3 8 11 0 8 C-8 11 -9 3 0 -1 Z', tone) +
    [-8, -3, 3, 8].map((x) => disc(x, x * x * 0.08 - 7, 2.6, tone.base, tone.line, 0.9)).join(''),
  note: (tone) => fill('M-4 -7 L9 -10 V5 A3.5 3 0 1 1 7 2 V-5 L-2 -3 V7 A3.5 3 0 1 1 -4 4 Z', tone),
  gear: (tone) =>
    ring(8, fill('M-2.2 -6 V-10.5 H2.2 V-6 Z', tone)) +
    disc(0, 0, 7.4, tone.base, tone.line, 1) +
    disc(0, 0, 2.8, tone.line),
  diamond: (tone) => fill('M0 -11 L8 0 L0 11 L-8 0 Z', tone) + stroke('M-4 0 L0 -6', '#fff', 1.4, 0.9),
  crown: (tone) => fill('M-8 7 L-10 -6 L-4 -1 L0 -9 L4 -1 L10 -6 L8 7 Z', tone),
  candy: (tone) =>
    fill('M0 0 L-12 -5 V5 L12 -5 V5 Z', tone) +
    disc(0, 0, 6, [tone.light, tone.base], tone.line, 1) +
    stroke('M-3 3 L3 -3', '#fff', 2),
  // Takes no tone, like the lemon, carrot and mushroom below, so a look's accent or mark does not
  // recolour it.
  strawberry: () =>
    fill('M0 11 C-13 2 -9 -9 0 -7 C9 -9 13 2 0 11 Z', red) +
    fill('M0 -11 L2 -8 L7 -8 L3 -4 L0 -6 L-3 -4 L-7 -8 L-2 -8 Z', green) +
    stroke('M-4 0 v.5 M4 0 v.5 M0 4 v.5', '#fff', 1.5),
  lemon: () => disc(0, 0, 9.5, white.light, gold.dark, 2) + ring(6, shape('M0 -1.5 L-3 -7 H3 Z', gold.base)),
  carrot: () =>
    fill('M3 -4 L3 -12 L6 -8 L11 -9 L6 -2 Z', green) +
    fill('M-9 10 C-6 0 -2 -8 4 -5 C11 1 0 7 -9 10 Z', orange),
  mushroom: () =>
    fill('M-3 0 L-4 10 H4 L3 0 Z', ivory) +
    fill('M-10 2 C-10 -13 10 -13 10 2 Z', red) +
    oval(-4, -2, 2, 1.6, '#fff') +
    oval(3, -5, 2, 1.6, '#fff'),
} satisfies Record<string, (tone: Tone) => string>;

/**
 * Derived from the keys, so a new drawing can be used in themes at once, and a renamed one makes
 * themes with the old name fail to compile.
 */
export type MotifName = keyof typeof MOTIFS;

export function motif(name: MotifName, tone: Tone, x: number, y: number, scale = 1, rotate = 0): string {
  return place(MOTIFS[name](tone), { x, y, scale, rotate });
}

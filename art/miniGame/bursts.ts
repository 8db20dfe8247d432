/*
 * Makes skeleton animations in which a flash grows while eight pieces fly outwards, spin and
 * shrink. The exported functions differ in the piece and its reach, and `burst` turns both into
 * props for `show`.
 */
import { WOOD } from '../places/wood';
import type { SkeletonDrawing } from '../skeletons/SkeletonDrawing';
import { shape } from '../svg';
import { FLOWERS, halo, sparkle } from './flowers';
import { type Prop, seen, show } from './show';

const DURATION = 15;
/**
 * The angles follow this number, but the starting rotation of 45 degrees per piece is written for
 * eight.
 */
const PIECES = 8;

/** A flash, and pieces that fly apart. It is short, since players make their next move quickly. */
function burst(folder: string, piece: Pick<Prop, 'body' | 'skins'>, reach: number): SkeletonDrawing {
  const flash: Prop = {
    body: halo(reach * 0.6),
    poses: [
      { frame: 0, scaleX: 0.5, scaleY: 0.5, ease: 'quadOut' },
      { frame: 8, scaleX: 1.2, scaleY: 1.2 },
    ],
    alphas: seen(0, 8, 7),
  };
  const pieces = Array.from({ length: PIECES }, (_, index): Prop => {
    // The extra 0.3 radians keep the pieces off the horizontal and vertical axes.
    const angle = (index / PIECES) * 2 * Math.PI + 0.3;
    // Odd pieces fly the whole reach and even ones 0.72 of it, which makes two rings.
    const far = reach * (index % 2 ? 1 : 0.72);
    // The 12 lets the pieces sink a little. With a reach of 92, piece 0 ends at 63, 32.
    const end = { x: Math.round(Math.cos(angle) * far), y: Math.round(Math.sin(angle) * far) + 12 };
    return {
      ...piece,
      poses: [
        { frame: 0, rotation: index * 45, ease: 'quadOut' },
        { frame: DURATION, ...end, rotation: index * 45 + 140, scaleX: 0.6, scaleY: 0.6 },
      ],
      alphas: seen(0, DURATION, 6),
    };
  });
  return show(folder, 'play', DURATION, [flash, ...pieces]);
}

export function flowerBreak(folder: string): SkeletonDrawing {
  // Pairs of name and petal, which become the skins. The first petal is also the default body, so
  // FLOWERS must not be empty.
  const petals = Object.values(FLOWERS).map(({ name, tone }) => [
    name,
    shape('M0 16 C-18 6 -16 -14 0 -18 C16 -14 18 6 0 16 Z', [tone.light, tone.base], tone.dark, 1.8),
  ]);
  return burst(folder, { body: petals[0][1], skins: Object.fromEntries(petals) }, 92);
}

export const cardLight = (folder: string) => burst(folder, { body: sparkle(0, 0, 1.7) }, 116);

export const chips = (folder: string) =>
  burst(folder, { body: shape('M-13 -5 L10 -8 L14 3 L-8 8 Z', ['#FBE5B8', WOOD.light], WOOD.line, 1.8) }, 84);

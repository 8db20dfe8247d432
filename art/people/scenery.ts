// Things round a figure: backdrops, stages and mounts.
import { SeededRandom } from '#rules/random';
import { emoji } from '../emoji';
import { disc, oval, stroke } from '../svg';
import { part } from './draw';
import { DYES } from './dyes';
import { type Cut, charm, type Look } from './look';
import type { Parts } from './slots';
import { along, at, fur, sparkle } from './trims';

/**
 * The 22 pieces take their distances and sizes from a generator seeded with the motif, so looks
 * with the same motif get the same arrangement. Later text paints over earlier text, so the sky
 * has to come first and the drifting pieces last.
 */
export function backdrop(look: Look): Parts {
  const { main, trim } = look;
  const random = new SeededRandom(look.motif);
  const drifting = Array.from({ length: 22 }, (_, index) => {
    // Only the distance is random. Index 0 lies to the right and index 11 to the left, and even at
    // 236 a piece is centred inside the white ring of radius 257.
    const [angle, far] = [(index / 22) * 2 * Math.PI, random.between(150, 236)];
    const [x, y] = [200 + Math.cos(angle) * far, 290 + Math.sin(angle) * far];
    // Indices 0, 3, 6 and so on become sparkles, which take no size from `random`, so changing
    // this test shifts the pieces that follow.
    return index % 3
      ? charm(look, x, y, random.between(1.4, 2.8), index % 2 ? DYES.white : main)
      : sparkle(x, y, 10);
  });
  const sky = disc(200, 290, 268, [main.base, main.light, '#FFFFFF'], trim.dark, 8);
  return {
    backdrop:
      sky +
      disc(200, 290, 257, 'none', '#fff', 3) +
      oval(200, 500, 150, 40, main.base, 0.35) +
      drifting.join(''),
  };
}

/**
 * The wall of the drum is painted before its oval top, which hides the straight upper edge of the
 * wall at 548.
 */
export function stage(look: Look): Parts {
  const { main, trim } = look;
  return {
    stage:
      part('M20 548 V570 A180 32 0 0 0 380 570 V548 Z', main, [main.base, main.dark]) +
      part('M20 548 A180 32 0 0 0 380 548 A180 32 0 0 0 20 548 Z', main, ['#fff', main.light]) +
      stroke('M52 548 A148 22 0 0 0 348 548 A148 22 0 0 0 52 548', trim.base, 3) +
      at(along([36, 568], [364, 568], 9, 22), (x, y) => charm(look, x, y, 1.3)),
  };
}

/** Mounts, which are drawn under the feet of the figure. */
export const MOUNTS = {
  boat: [
    /艇/,
    (look) => ({
      mount:
        part('M70 520 Q200 490 330 520 Q200 566 70 520 Z', DYES.tan) +
        part('M44 496 Q70 552 200 554 Q330 552 356 496 Q364 600 200 604 Q36 600 44 496 Z', look.main) +
        stroke('M62 546 Q110 572 200 572 Q290 572 338 546', look.trim.base, 5) +
        fur(along([66, 586], [334, 586], 11, 22), 20),
    }),
  ],
  bee: [/蜂/, () => ({ mount: emoji('honeybee', 80, 440, 240) })],
} satisfies Record<string, Cut>;

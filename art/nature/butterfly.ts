/*
 * Draws the left wings, spots and feeler once, mirrors them across x = 50 and paints the body
 * last, over the seam. The lower wing comes before the upper one, which overlaps it.
 */
import { TONES, type Tone } from '../colour';
import { disc, mirrored, oval, shape, stroke } from '../svg';

/** A butterfly with open wings, in a space of 100 × 100. */
export function butterfly(upper: Tone, lower: Tone): string {
  const wings =
    shape('M50 58 C30 52 12 62 18 78 C26 96 46 84 50 64 Z', [lower.light, lower.base], lower.dark, 3) +
    shape('M50 56 C44 18 10 6 6 28 C3 50 26 62 50 58 Z', [upper.light, upper.base], upper.dark, 3) +
    disc(21, 30, 6, '#fff') +
    disc(30, 76, 4, '#fff') +
    stroke('M49 34 C46 24 42 20 37 18', TONES.wood.line, 2.4);
  return wings + mirrored(wings, 100) + oval(50, 56, 4.4, 20, TONES.wood.line);
}

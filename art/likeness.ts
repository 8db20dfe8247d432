import { TONES } from './colour';
import { emoji } from './emoji';
import { butterfly } from './nature/butterfly';
import { disc, place, shape, stroke } from './svg';

function teapot(): string {
  const { light, base, dark, line } = TONES.pink;
  return (
    stroke('M76 44 C98 36 100 70 76 74', line, 11) +
    stroke('M76 44 C98 36 100 70 76 74', base, 5) +
    shape('M26 70 C12 66 14 46 4 40 L16 32 C26 40 24 50 32 52 Z', [base, dark], line, 3.5) +
    shape(
      'M50 32 C78 32 86 54 80 72 C76 90 66 92 50 92 C34 92 24 90 20 72 C14 54 22 32 50 32 Z',
      ['#fff', light, base],
      line,
      3.5,
    ) +
    shape('M28 36 C32 20 68 20 72 36 C62 42 38 42 28 36 Z', [base, dark], line, 3.5) +
    disc(50, 17, 6.5, [TONES.yellow.light, TONES.yellow.base], TONES.yellow.line, 3) +
    emoji('cherry-blossom', 33, 47, 34)
  );
}

/** Illustrations of the emoji set whose colours shout in a garden, drawn anew in a square of 100. */
const OWN: Record<string, (() => string) | undefined> = {
  teapot,
  butterfly: () => butterfly(TONES.purple, TONES.pink),
};

/** What shows a thing of that name: our own drawing, or else the emoji, with its colours turned. */
export function likeness(name: string, x: number, y: number, size: number, turn = 0): string {
  const own = OWN[name]?.();
  return own ? place(own, { x, y, scale: size / 100 }) : emoji(name, x, y, size, turn);
}

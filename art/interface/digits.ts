import { INK, TONES, type Tone } from '../colour';
import { type Lettering, lettering } from '../lettering';
import type { Drawing } from '../svg';

/** Glowing digits for titles, damage and prices. */
export const shining = (tone: Tone) => (): Partial<Lettering> => ({
  fill: ['#FFFFFF', tone.light, tone.base],
  line: tone.line,
});

/** Small counts on items. The letters a to j are green digits for "enough", k to t are red digits for "too few". */
export function counting(character: string): Partial<Lettering> {
  const fill = /[a-j]/.test(character) ? TONES.green.line : /[k-t]/.test(character) ? '#D94B4B' : INK;
  return { fill, line: '#FFFFFF' };
}

const plain = (character: string) =>
  /[a-t]/.test(character) ? String((character.charCodeAt(0) - 'a'.charCodeAt(0)) % 10) : character;

/** A strip of characters in cells of equal size, from which the client builds numbers. */
export function digitStrip(
  characters: readonly string[],
  style: (character: string) => Partial<Lettering>,
  cellWidth: number,
  height: number,
): Drawing {
  const size = height / 1.24;
  const cells = characters.map((each, index) =>
    lettering(plain(each), (index + 0.5) * cellWidth, height * 0.76, {
      size,
      lineWidth: size * 0.075,
      maxWidth: cellWidth - size * 0.1,
      ...style(each),
    }),
  );
  return { width: cellWidth * characters.length, height, body: cells.join('') };
}

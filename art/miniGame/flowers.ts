/*
 * Builds the pictures of the link game's flowers, their sparkle, halo and chain line as strings of
 * SVG. An id picks the colour, petals and size from a table, and a face goes on top, all drawn
 * round the point 0, 0 so that the whole can be scaled and moved together. Grown ids take only the
 * colour from that table. Strings are joined from back to front, since SVG paints later elements
 * over earlier ones.
 */
import { hueTone, INK, TONES, type Tone } from '../colour';
import { BLOSSOMS, ring } from '../nature/blossoms';
import { type Drawing, disc, glow, oval, place, shape, sticker, stroke } from '../svg';

const SIDE = 132;

/** The link game's four flowers, which differ in shape as much as in colour. */
export const FLOWERS: Record<
  number,
  { tone: Tone; petals: (tone: Tone) => string; name: string; scale: number }
> = {
  1: {
    name: 'purple',
    tone: hueTone(305, { lightness: 0.74, chroma: 0.17 }),
    petals: BLOSSOMS.round,
    scale: 1.2,
  },
  2: {
    name: 'bule',
    tone: hueTone(240, { lightness: 0.76, chroma: 0.14 }),
    petals: BLOSSOMS.lily,
    scale: 1.06,
  },
  3: {
    name: 'white',
    tone: { light: '#FFFFFF', base: '#F6F0EA', dark: '#B3A391', line: '#8F7F6E' },
    petals: BLOSSOMS.daisy,
    scale: 1.2,
  },
  4: {
    name: 'yellow',
    tone: TONES.yellow,
    // The entry's own scale is applied again in flower, so the petals end up 1.2 * 1.2 = 1.44
    // times as large, while the face grows only 1.2 times.
    petals: (tone) => place(BLOSSOMS.tulip(tone), { scale: 1.2, y: -2 }),
    scale: 1.2,
  },
};

export const SPARKLE = 'M0 -13 C2 -3 3 -2 13 0 C3 2 2 3 0 13 C-2 3 -3 2 -13 0 C-3 -2 -2 -3 0 -13 Z';
export const sparkle = (x: number, y: number, scale = 1) =>
  place(shape(SPARKLE, ['#FFFFFF', '#FFEFA0'], '#F2BE4A', 1.4), { x, y, scale });

function face(isBeaming: boolean): string {
  const eye = (x: number) =>
    isBeaming
      ? stroke(`M${x - 3} -1 Q${x} -6 ${x + 3} -1`, INK, 1.9)
      : oval(x, -2.5, 2.2, 3, INK) + disc(x - 0.6, -3.6, 0.8, '#fff');
  return (
    disc(0, 0, 18, ['#FFF8D6', '#FFDF86'], TONES.yellow.line, 1.8) +
    [-1, 1].map((side) => eye(side * 6.5) + oval(side * 11, 4.5, 3.4, 2.2, '#FF8FA6', 0.75)).join('') +
    stroke('M-3.5 4.5 Q0 9 3.5 4.5', INK, 1.8)
  );
}

/** A flower round the point 0, 0. Ids from 100 on are grown flowers, which have more petals, leaves and a crown. */
export function flower(id: number): string {
  // The remainder picks the colour, so 3 and 103 share entry 3. It must be from 1 to 4: an id such
  // as 100 has no entry and throws here.
  const { tone, petals, scale } = FLOWERS[id % 100];
  if (id < 100) return place(petals(tone) + face(false), { scale });
  const { leaf, yellow } = TONES;
  const leaves = ring(
    4,
    shape('M0 -20 C-24 -34 -16 -58 0 -72 C16 -58 24 -34 0 -20 Z', [leaf.light, leaf.dark], leaf.line, 2),
    45,
  );
  const crown = shape(
    'M-17 -17 L-22 -41 L-9 -31 L0 -47 L9 -31 L22 -41 L17 -17 Q0 -23 -17 -17 Z',
    [yellow.light, yellow.dark],
    yellow.line,
    2.2,
  );
  return leaves + place(BLOSSOMS.peony(tone) + face(true), { scale: 1.12 }) + crown + sparkle(46, -12, 0.9);
}

export const flowerPicture = (id: number): Drawing => ({
  width: SIDE,
  height: SIDE,
  body: sticker(place(flower(id), { x: SIDE / 2, y: SIDE / 2 - 1 }), SIDE, SIDE),
});

/** The light behind a flower of a chain. */
export function halo(radius: number): string {
  const light = glow(
    [
      [0, '#FFFFFF', 1],
      [0.68, '#FFF3B0', 0.85],
      [1, '#FFE48A', 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  // The definition has to go out with the oval, whose fill refers to it by url.
  return light.definition + oval(0, 0, radius, radius, light.url);
}

/** The line between the flowers of a chain. */
export const link = (path: string, width = 20) =>
  stroke(path, '#FFFFFF', width + 6) +
  stroke(path, TONES.pink.dark, width) +
  stroke(path, TONES.pink.light, width / 3);

import { hash } from '#rules/random';
import { type Tone, toOklch } from '../colour';
import { disc, shape, stroke } from '../svg';
import { part } from './draw';
import { DYES, type DyeName, HAIR_COLOURS, type HairColour, RAINBOW } from './dyes';
import { type MotifName, motif } from './motifs';
import type { Parts } from './slots';

/** Colours, motif and quality, which all pieces of an outfit share. */
export interface Look {
  main: Tone;
  accent: Tone;
  /** Colour of braid, buckles and buttons: gold from quality 3 on. */
  trim: Tone;
  hair: Tone;
  motif: MotifName;
  weave: Weave;
  /** From 1 to 5. The higher, the more lace, pearls and light. 0 is for undressed figures. */
  quality: number;
  /** Set if the piece's own name contains a colour. `main` is this colour, and `darker` returns it too. */
  isNamed?: boolean;
  /** Colour of the motif, if the name mentions it, as in "蓝星". */
  mark?: Tone;
}

export type Theme = readonly [
  main: DyeName,
  accent: DyeName,
  hair: HairColour,
  motif: MotifName,
  weave: Weave,
];

export const FINE = 3;
export const GRAND = 4;
export const SUPREME = 5;

export function lookOf([main, accent, hair, motif, weave]: Theme, quality: number): Look {
  const trim = quality >= FINE ? DYES.gold : DYES[accent];
  return { main: DYES[main], accent: DYES[accent], trim, hair: HAIR_COLOURS[hair], motif, weave, quality };
}

/** One shape of a kind of clothing, and the words in a name that select it. */
export type Cut = readonly [words: RegExp, draw: (look: Look) => Parts];

const lightness = (tone: Tone) => toOklch(tone.base)[0];

/** The darker of the two colours, for trousers, shoes and other parts that must stand out against skin or white. */
export const darker = ({ main, accent, isNamed }: Look) =>
  isNamed || lightness(main) <= lightness(accent) ? main : accent;

/** Returns the drawing only from the given quality on. */
export const fromQuality = (quality: number, look: Look, body: string) =>
  look.quality >= quality ? body : '';

const band = (path: string, colour: string, width: number, opacity: number) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" opacity="${opacity}"/>`;

/** Prints on cloth, each with the side of one tile and its drawing. */
const PRINTS = {
  dots: ({ accent }) => [24, disc(6, 6, 3.2, accent.light) + disc(18, 18, 3.2, accent.light)],
  stripes: ({ accent }) => [20, band('M10 0 V20', accent.base, 7, 0.75)],
  plaid: ({ accent }) => [
    24,
    band('M8 0 V24', accent.base, 8, 0.4) +
      band('M0 8 H24', accent.base, 8, 0.4) +
      band('M20 0 V24 M0 20 H24', '#fff', 1.2, 0.6),
  ],
  diamonds: ({ accent }) => [
    26,
    `<path d="M13 0 L23 13 L13 26 L3 13 Z" fill="${accent.base}" opacity=".4"/>`,
  ],
  scales: ({ accent }) => [
    20,
    band('M0 0 a10 9 0 0 0 20 0 M-10 10 a10 9 0 0 0 20 0 a10 9 0 0 0 20 0', accent.light, 1.5, 0.7),
  ],
  // Starts in the middle of the fourth colour. Things in the hand are drawn around x = 0, and so show all colours in
  // order.
  rainbow: () => [
    133,
    Array.from({ length: 8 }, (_, index) =>
      band(`M${index * 19} 0 V133`, RAINBOW[(index + 3) % 7].base, 19.5, 1),
    ).join(''),
  ],
  motif: (look) => [
    48,
    motif(look.motif, look.accent, 12, 12, 0.66, -14) + motif(look.motif, look.accent, 36, 36, 0.66, 14),
  ],
} satisfies Record<string, (look: Look) => [side: number, tile: string]>;

export type Weave = keyof typeof PRINTS | 'plain' | 'ombre';

/** A part in the outfit's own fabric, with its print. */
export function fabric(path: string, look: Look): string {
  const { main, accent, weave } = look;
  if (weave === 'plain') return part(path, main);
  if (weave === 'ombre') return part(path, main, [main.light, main.base, main.base, accent.base]);
  return shape(path, [main.light, main.base, main.base]) + print(path, look, main.line);
}

/** Draws only the outfit's print, over a shape that has its colour already. Plain cloth has no print. */
export function print(path: string, look: Look, line?: string): string {
  if (look.weave === 'plain' || look.weave === 'ombre') return line ? shape(path, 'none', line) : '';
  const [side, tile] = PRINTS[look.weave](look);
  const id = `p${hash(tile).toString(36)}`;
  const pattern = `<pattern id="${id}" width="${side}" height="${side}" patternUnits="userSpaceOnUse">${tile}</pattern>`;
  return pattern + shape(path, `url(#${id})`, line);
}

/** The outfit's motif as a clasp or a charm. */
export const charm = (look: Look, x: number, y: number, scale = 1, tone = look.mark ?? look.accent) =>
  motif(look.motif, tone, x, y, scale);

/** A fold in cloth of that tone. */
export const fold = (path: string, tone: Tone) => stroke(path, tone.line, 1.8, 0.35);

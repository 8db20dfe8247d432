import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { create, type Font } from 'fontkit';
import { INK, type Tone } from './colour';
import { gradient, type Paint, round } from './svg';

// Text is drawn as outlines. In SVG text, one character that the font lacks makes the rasteriser change the font of the
// whole line.
const open = (file: string) => create(readFileSync(createRequire(import.meta.url).resolve(file))) as Font;
const chinese = open('@expo-google-fonts/zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf');
const latin = open('@expo-google-fonts/fredoka/600SemiBold/Fredoka_600SemiBold.ttf');

const COMMANDS: Record<string, string> = {
  moveTo: 'M',
  lineTo: 'L',
  quadraticCurveTo: 'Q',
  bezierCurveTo: 'C',
  closePath: 'Z',
};

interface Glyph {
  advance: number;
  commands: { command: string; args: number[] }[];
  perUnit: number;
}

const glyphs = new Map<string, Glyph>();

function glyph(character: string): Glyph {
  let found = glyphs.get(character);
  if (!found) {
    const code = character.codePointAt(0)!;
    const font = latin.hasGlyphForCodePoint(code) ? latin : chinese;
    const { advanceWidth, path } = font.glyphForCodePoint(code);
    const perUnit = 1 / font.unitsPerEm;
    found = { advance: advanceWidth * perUnit, commands: path.commands, perUnit };
    glyphs.set(character, found);
  }
  return found;
}

/** Whether one of the fonts has the character. Other characters are drawn as a box. */
export const canWrite = (character: string): boolean =>
  [latin, chinese].some((font) => font.hasGlyphForCodePoint(character.codePointAt(0)!));

/** Returns the width of a text. */
export function textWidth(text: string, size: number, spacing = 0): number {
  const characters = [...text];
  const advance = characters.reduce((sum, each) => sum + glyph(each).advance, 0);
  return advance * size + spacing * Math.max(0, characters.length - 1);
}

function outlines(text: string, x: number, baseline: number, size: number, spacing: number): string {
  let path = '';
  let pen = x;
  for (const character of text) {
    const { advance, commands, perUnit } = glyph(character);
    const scale = perUnit * size;
    for (const { command, args } of commands) {
      path += COMMANDS[command];
      for (let i = 0; i < args.length; i += 2)
        path += `${round(pen + args[i] * scale)} ${round(baseline - args[i + 1] * scale)} `;
    }
    pen += advance * size + spacing;
  }
  return path;
}

export interface Lettering {
  size: number;
  fill?: Paint;
  /** Colour and width of the outline, which is also visible a little below the letters. */
  line?: string;
  lineWidth?: number;
  spacing?: number;
  /** A wider text shrinks to this width. */
  maxWidth?: number;
}

/** A text centred at `x`. */
export function lettering(text: string, x: number, baseline: number, style: Lettering): string {
  const { fill = INK, line, lineWidth = 0, spacing = 0, maxWidth = Number.POSITIVE_INFINITY } = style;
  const size = style.size * Math.min(1, maxWidth / textWidth(text, style.size, spacing));
  const path = outlines(text, x - textWidth(text, size, spacing) / 2, baseline, size, spacing);
  const bold = line ? 0.6 : size * 0.035;
  const edge = line
    ? [1.4, 0].map(
        (drop) =>
          `<path d="${path}" transform="translate(0 ${drop})" fill="${line}" stroke="${line}" stroke-width="${lineWidth * 2 + bold}" stroke-linejoin="round"/>`,
      )
    : [];
  if (typeof fill === 'string')
    return `${edge.join('')}<path d="${path}" fill="${fill}" stroke="${fill}" stroke-width="${round(bold)}" stroke-linejoin="round"/>`;
  const { definition, url } = gradient(fill);
  return `${definition}${edge.join('')}<path d="${path}" fill="${url}"/>`;
}

/** White letters with an outline in the dark colour of a tone, as on buttons, titles and icons. */
export function captionText(
  text: string,
  x: number,
  baseline: number,
  size: number,
  tone: Tone,
  maxWidth?: number,
) {
  return lettering(text, x, baseline, {
    size,
    fill: '#FFFFFF',
    line: tone.line,
    lineWidth: size * 0.075 + 0.4,
    spacing: 1.5,
    maxWidth,
  });
}

import { BlurFilter, ColorMatrixFilter, type Filter } from 'pixi.js';

export type { Filter } from 'pixi.js';

/** Without WebGL the renderer asks each filter for its likeness in CSS. */
const withLikeness = (filter: Filter, css: string): Filter =>
  Object.assign(filter, { getCanvasFilterString: () => css });

export function blur(strength: number): Filter {
  return withLikeness(new BlurFilter({ strength, quality: 3 }), `blur(${strength}px)`);
}

/**
 * Four rows of five numbers that give red, green, blue and alpha: factors of the old red, green, blue and alpha,
 * then an offset; colours run from 0 to 255.
 */
export function colorMatrix(rows: readonly number[]): Filter {
  const filter = new ColorMatrixFilter();
  const matrix = rows.map((value, index) => (index % 5 === 4 ? value / 255 : value));
  filter.matrix = matrix as ColorMatrixFilter['matrix'];
  return withLikeness(filter, likenessOf(rows));
}

/** Rows that mix the colours make them grey. */
function likenessOf([factor, mixed, , , offset]: readonly number[]): string {
  const slope = 1 - (2 * offset) / 255;
  return mixed ? 'grayscale(1)' : `brightness(${factor / (slope || 1)}) contrast(${slope})`;
}

/** From -100, where every colour becomes the same grey, over 0, which changes nothing, to 100. */
export function contrast(amount: number): Filter {
  const factor = 1 + amount / 100;
  return scaleColors(factor, 127.5 * (1 - factor));
}

/** Multiplies red, green and blue, and then adds to them. */
export function scaleColors(factor: number, offset: number): Filter {
  return colorMatrix([
    ...[factor, 0, 0, 0, offset],
    ...[0, factor, 0, 0, offset],
    ...[0, 0, factor, 0, offset],
    ...[0, 0, 0, 1, 0],
  ]);
}

const LUMINANCE = [0.3, 0.59, 0.11, 0, 0];

/** What grey nodes share. */
export const grayFilter = colorMatrix([...LUMINANCE, ...LUMINANCE, ...LUMINANCE, 0, 0, 0, 1, 0]);

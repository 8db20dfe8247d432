import { BlurFilter, ColorMatrixFilter, type Filter } from 'pixi.js';

export type { Filter } from 'pixi.js';

/** Adds a similar CSS filter, which PixiJS uses when there is no WebGL. */
const withCssFilter = (filter: Filter, css: string): Filter =>
  Object.assign(filter, { getCanvasFilterString: () => css });

export function blur(strength: number): Filter {
  return withCssFilter(new BlurFilter({ strength, quality: 3 }), `blur(${strength}px)`);
}

/**
 * Returns a filter that mixes colors. `rows` holds five numbers each for the new red, green, blue and alpha: factors
 * for the old red, green, blue and alpha, and an offset. Colors go from 0 to 255.
 */
export function colorMatrix(rows: readonly number[]): Filter {
  const filter = new ColorMatrixFilter();
  const matrix = rows.map((value, index) => (index % 5 === 4 ? value / 255 : value));
  filter.matrix = matrix as ColorMatrixFilter['matrix'];
  return withCssFilter(filter, cssFilterOf(rows));
}

/**
 * Returns the CSS filter that is most similar to a color matrix. If the matrix mixes red, green and blue, this is
 * always a grey filter, because the game uses no other such matrix.
 */
function cssFilterOf([factor, mixed, , , offset]: readonly number[]): string {
  const slope = 1 - (2 * offset) / 255;
  return mixed ? 'grayscale(1)' : `brightness(${factor / (slope || 1)}) contrast(${slope})`;
}

/** Changes the contrast. -100 makes everything the same grey, and 0 changes nothing. */
export function contrast(amount: number): Filter {
  const factor = 1 + amount / 100;
  return scaleColors(factor, 127.5 * (1 - factor));
}

/** Multiplies red, green and blue by a factor, and then adds an offset. */
export function scaleColors(factor: number, offset: number): Filter {
  return colorMatrix([
    ...[factor, 0, 0, 0, offset],
    ...[0, factor, 0, 0, offset],
    ...[0, 0, factor, 0, offset],
    ...[0, 0, 0, 1, 0],
  ]);
}

const LUMINANCE = [0.3, 0.59, 0.11, 0, 0];

export const grayFilter = colorMatrix([...LUMINANCE, ...LUMINANCE, ...LUMINANCE, 0, 0, 0, 1, 0]);

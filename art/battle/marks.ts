import type { Tone } from '../colour';
import { digitStrip, shining } from '../interface/digits';
import type { Recipe } from '../recipes';
import { oval, place } from '../svg';
import { ring } from './elements';
import { GLYPHS } from './words';

const GLYPH = { width: 25, height: 40, edge: 3.2 };

/** The characters of floating numbers, in cells of equal size. */
export const glyphs =
  (tone: Tone): Recipe =>
  () => {
    const style = () => ({
      ...shining(tone)(),
      lineWidth: GLYPH.edge,
      maxWidth: GLYPH.width - 2 * GLYPH.edge,
    });
    return digitStrip([...GLYPHS], style, GLYPH.width, GLYPH.height);
  };

/** Circle under the fighter whose turn it is. */
export const footCircle =
  (tone: Tone): Recipe =>
  () => ({
    width: 160,
    height: 56,
    body: place(oval(0, 0, 72, 21, tone.light, 0.45) + ring(tone, 72, 21), { x: 80, y: 28 }),
  });

import type { Tone } from '../colour';
import { type Paint, shape } from '../svg';

/** What houses and decorations are made of. */
export const WOOD: Tone = { light: '#E8BE8C', base: '#C98F5C', dark: '#A66E42', line: '#7A4A2C' };

/** A part of them in the colours of a tone, outlined in its own dark. */
export const part = (path: string, tone: Tone, paint: Paint = [tone.light, tone.base], width = 2.6) =>
  shape(path, paint, tone.line, width);

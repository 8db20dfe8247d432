import type { Tone } from '../colour';
import { type Paint, shape } from '../svg';

/** Colours of the wood in houses and decorations. */
export const WOOD: Tone = { light: '#E8BE8C', base: '#C98F5C', dark: '#A66E42', line: '#7A4A2C' };

/** A part of a house or decoration in the colours of a tone, outlined in the tone's dark colour. */
export const part = (path: string, tone: Tone, paint: Paint = [tone.light, tone.base], width = 2.6) =>
  shape(path, paint, tone.line, width);

import { TONES, type Tone, type ToneName } from './colour';
import { rounded, shape, stroke } from './svg';

/** Width of the outline of things that are drawn in a square of 100. */
export const EDGE = 3.5;

export const STEEL: Tone = { light: '#F4F7FD', base: '#C3CEE4', dark: '#9FACC9', line: '#6B7796' };

export const gloss = (path: string, width = 5) => stroke(path, '#fff', width, 0.85);

const toneOf = (tone: ToneName | Tone) => (typeof tone === 'string' ? TONES[tone] : tone);

/** A part of a thing in the colours of a tone. */
export function solid(path: string, tone: ToneName | Tone): string {
  const { light, base, line } = toneOf(tone);
  return shape(path, [light, base], line, EDGE);
}

export function block(x: number, y: number, width: number, height: number, tone: ToneName | Tone): string {
  const { light, base, line } = toneOf(tone);
  return rounded({ x, y, width, height, radius: 7 }, [light, base], line, EDGE);
}

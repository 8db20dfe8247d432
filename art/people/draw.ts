import type { Tone } from '../colour';
import { mirrored, type Paint, shape } from '../svg';

/** All parts of a figure are drawn in this space. Its middle is at x = 200. */
export const SPACE = { width: 400, height: 600 };

export const SKIN: Tone = { light: '#FFF0E2', base: '#FFE3CF', dark: '#F7BFA3', line: '#D98F73' };

/** A part in the colours of a tone, outlined in the tone's dark colour. */
export function part(
  path: string,
  tone: Tone,
  paint: Paint = [tone.light, tone.base, tone.base],
  width = 2.6,
) {
  return shape(path, paint, tone.line, width);
}

export const otherSide = (body: string) => mirrored(body, SPACE.width);
export const both = (body: string) => body + otherSide(body);

import { Resvg } from '@resvg/resvg-js';
import { hash } from '#rules/random';
import { toSvg } from './svg';

type Bounds = readonly [x: number, y: number, width: number, height: number];

const known = new Map<number, Bounds>();

/** Returns the rectangle that a drawing fills, including its outlines. */
export function bounds(body: string): Bounds {
  const key = hash(body);
  let found = known.get(key);
  if (!found) {
    const box = new Resvg(toSvg({ width: 400, height: 600, body }), {
      font: { loadSystemFonts: false },
    }).getBBox();
    found = box ? [box.x, box.y, box.width, box.height] : [0, 0, 1, 1];
    known.set(key, found);
  }
  return found;
}

/** The smallest square round a drawing, with some room at its edges. */
export function squareRound(body: string, room = 2): Bounds {
  const [x, y, width, height] = bounds(body);
  const side = Math.max(width, height) + 2 * room;
  return [x + width / 2 - side / 2, y + height / 2 - side / 2, side, side];
}

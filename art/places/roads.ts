import { stroke } from '../svg';
import type { Point } from './shore';
import type { Theme } from './themes';

/** Returns a curve through the points, and many points along the curve. */
export function smooth(points: readonly Point[]): { path: string; points: Point[] } {
  const at = (index: number) => points[Math.min(Math.max(index, 0), points.length - 1)];
  const along: Point[] = [];
  let path = `M${points[0].join(' ')}`;
  for (let i = 0; i < points.length - 1; i++) {
    const [before, start, end, after] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    const first: Point = [start[0] + (end[0] - before[0]) / 6, start[1] + (end[1] - before[1]) / 6];
    const second: Point = [end[0] - (after[0] - start[0]) / 6, end[1] - (after[1] - start[1]) / 6];
    path += ` C${first.join(' ')} ${second.join(' ')} ${end.join(' ')}`;
    for (let t = 0; t < 1; t += 0.1) {
      const u = 1 - t;
      const mix = (axis: 0 | 1) =>
        u ** 3 * start[axis] +
        3 * u * u * t * first[axis] +
        3 * u * t * t * second[axis] +
        t ** 3 * end[axis];
      along.push([mix(0), mix(1)]);
    }
  }
  along.push(points.at(-1)!);
  return { path, points: along };
}

/** Point where a road crosses a certain height. `lean` is how far the road goes to the right for each step down. */
export interface Crossing {
  x: number;
  lean: number;
}

export function crossing(points: readonly Point[], height: number): Crossing | undefined {
  const after = points.findIndex(([, y], index) => index > 0 && y > height !== points[index - 1][1] > height);
  if (after < 0) return undefined;
  const [[fromX, fromY], [toX, toY]] = [points[after - 1], points[after]];
  const lean = (toX - fromX) / (toY - fromY);
  return { x: fromX + (height - fromY) * lean, lean };
}

export const ROAD = 70;

/** Draws each layer of all roads before the next layer, so that roads join where they meet. */
export function network(paths: readonly string[], { path: colours }: Theme): string {
  const layer = (colour: string, width: number, opacity = 1) =>
    paths.map((path) => stroke(path, colour, width, opacity)).join('');
  const stones = paths.map(
    (path) =>
      `<path d="${path}" fill="none" stroke="${colours.stones}" stroke-width="7" stroke-dasharray="1 58" stroke-linecap="round" transform="translate(12 10)"/>`,
  );
  return (
    layer(colours.edge, ROAD + 8) +
    layer(colours.base, ROAD) +
    layer(colours.middle, ROAD * 0.55) +
    stones.join('')
  );
}

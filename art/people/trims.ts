// Trimmings for clothes of every kind.
import type { Tone } from '../colour';
import { disc, round, shape, stroke } from '../svg';
import { DYES } from './dyes';

export type Spot = readonly [x: number, y: number];

/** Returns points at equal steps from one point to another, on a line that sags in the middle. */
export function along([x1, y1]: Spot, [x2, y2]: Spot, count: number, sag = 0): Spot[] {
  return Array.from({ length: count }, (_, index) => {
    const t = index / (count - 1);
    return [round(x1 + (x2 - x1) * t), round(y1 + (y2 - y1) * t + 4 * sag * t * (1 - t))];
  });
}

export const at = (spots: readonly Spot[], draw: (x: number, y: number, index: number) => string) =>
  spots.map(([x, y], index) => draw(x, y, index)).join('');

/** Path commands from the first spot to the last, in arches that hang down by `depth`. */
export function scallops(spots: readonly Spot[], depth: number): string {
  return at(spots.slice(1), (x, y, index) => {
    const [lastX, lastY] = spots[index];
    return ` Q${round((x + lastX) / 2)} ${round((y + lastY) / 2 + depth)} ${x} ${y}`;
  });
}

/** An outlined ribbon, strap or rod. */
export const cord = (path: string, tone: Tone, width = 4) =>
  stroke(path, tone.line, width + 3) + stroke(path, tone.base, width);

export const pearls = (spots: readonly Spot[], radius = 3, tone = DYES.white) =>
  at(spots, (x, y) => disc(x, y, radius, tone.light, tone.line, 1.1));

/** Tufts with one common outline. */
export const fur = (spots: readonly Spot[], radius = 8, tone = DYES.white) =>
  at(spots, (x, y) => disc(x, y, radius + 1.8, tone.line)) +
  at(spots, (x, y) => disc(x, y, radius, tone.light));

export const gem = (x: number, y: number, radius: number, tone: Tone) =>
  disc(x, y, radius + 1.8, DYES.gold.base, DYES.gold.line, 1.2) +
  disc(x, y, radius, [tone.light, tone.dark]) +
  disc(x - radius * 0.3, y - radius * 0.35, radius * 0.3, '#fff');

export const sparkle = (x: number, y: number, size = 7) =>
  shape(
    `M${x} ${y - size} q0 ${size} ${size} ${size} q${-size} 0 ${-size} ${size} q0 ${-size} ${-size} ${-size} q${size} 0 ${size} ${-size} Z`,
    '#FFFDF0',
    '#FFD873',
    0.9,
  );

export const tassel = (x: number, y: number, tone: Tone, length = 24) =>
  shape(`M${x - 2} ${y} l-4 ${length} q6 4 12 0 l-4 ${-length} Z`, [tone.light, tone.base], tone.line, 1.5) +
  disc(x, y, 3.6, DYES.gold.base, DYES.gold.line, 1.2);

/** Half-transparent cloth. */
export const gauze = (path: string, tone: Tone, opacity = 0.6) =>
  `<path d="${path}" fill="${tone.light}" opacity="${opacity}"/>${stroke(path, tone.dark, 1.8, 0.9)}`;

// A climbing plant with heart-shaped leaves. The science tree consists of it.
import { TONES, type Tone } from '../colour';
import { place, shape, stroke } from '../svg';

export interface Point {
  x: number;
  y: number;
}

/** A Bézier curve: its start, two control points and its end. */
export type Curve = readonly [Point, Point, Point, Point];

export const DRY: Tone = { light: '#C4B49A', base: '#A08F78', dark: '#82725E', line: '#5C4F41' };

/** A leaf of about 44 px, which points up from its stalk at 0, 0. */
export function heartLeaf(tone: Tone = TONES.leaf): string {
  return (
    shape(
      'M0 -7 C-22 6 -30 -22 0 -46 C30 -22 22 6 0 -7 Z',
      [tone.light, tone.base, tone.dark],
      tone.line,
      2.4,
    ) + stroke('M0 2 L0 -32 M0 -14 L-9 -21 M0 -14 L9 -21', tone.line, 1.8, 0.55)
  );
}

function pointOn([a, b, c, d]: Curve, share: number): Point {
  const rest = 1 - share;
  const at = (axis: 'x' | 'y') =>
    rest ** 3 * a[axis] + 3 * rest * share * (rest * b[axis] + share * c[axis]) + share ** 3 * d[axis];
  return { x: at('x'), y: at('y') };
}

export function stem(curve: Curve, width: number, tone: Tone): string {
  const [start, ...rest] = curve.map(({ x, y }) => `${x} ${y}`);
  const path = `M${start} C${rest.join(' ')}`;
  return (
    stroke(path, tone.line, width + 5) +
    stroke(path, tone.dark, width) +
    place(stroke(path, tone.base, width * 0.45), { x: -width * 0.14, y: -width * 0.14 })
  );
}

/** Leaves along a curve, on the left and on the right in turn. `shares` are their positions, from 0 to 1. */
export function leaves(curve: Curve, shares: readonly number[], scale: number, tone?: Tone): string {
  const grown = shares.map((share, index) => {
    const [here, ahead] = [pointOn(curve, share), pointOn(curve, share + 0.01)];
    const heading = (Math.atan2(ahead.x - here.x, here.y - ahead.y) * 180) / Math.PI;
    const rotate = heading + (index % 2 ? 68 : -68);
    return place(heartLeaf(tone), { ...here, rotate, scale: scale * (index % 3 ? 1 : 0.82) });
  });
  return grown.join('');
}

/*
 * Draws all lakes of a map as one piece of stacked SVG layers, followed by separate pieces for the
 * reeds and stones on their banks. One Shore per water area supplies the outlines for both, at
 * different distances from its edge.
 */
import { groundOf, type MapLayout, WATER } from '#rules/mapGround';
import { SeededRandom } from '#rules/random';
import { oval, place, stroke } from '../svg';
import { lilyPad, reeds, rock } from './growth';
import { around, type Piece } from './pieces';
import { curve, Shore } from './shore';
import type { Theme } from './themes';

/** Number of points on a shore's line from one reed or stone to the next. */
const BETWEEN = 5;

/**
 * The `t` reflects the first curve, so a crest is followed by a trough: length 40 rises towards a
 * control point 8 up and spans 80 in all.
 */
const ripple = (x: number, y: number, length: number) =>
  stroke(`M${x} ${y} q${length / 2} -${length * 0.2} ${length} 0 t${length} 0`, '#fff', 4.5, 0.7);

/** Lakes and ponds, one for each area. All shores are drawn before all water, so that neighbours share a bank. */
export function waters(layout: MapLayout, theme: Theme): Piece[] {
  const lakes = layout.areas.filter(({ code }) => groundOf(code) === WATER);
  // Without lakes, the bounds below would be infinite.
  if (lakes.length === 0) return [];
  const ovals = lakes.flatMap((lake) => lake.ovals);
  const shores = lakes.map((lake) => new Shore(lake.ovals));
  // One path holds the outlines of all shores, so a see-through layer gets no denser where lakes
  // overlap.
  const layer = (distance: number, colour: string, { opacity = 1, down = 0 } = {}) => {
    const path = shores.flatMap((shore) => shore.lines(distance).map(curve)).join('');
    return `<path d="${path}" fill="${colour}" opacity="${opacity}"${down ? ` transform="translate(0 ${down})"` : ''}/>`;
  };
  const [deep, open, shine] = theme.water;
  const calm = ovals.map(
    ([x, y, rx, ry]) =>
      ripple(x - rx * 0.5, y - ry * 0.3, 40) +
      ripple(x + rx * 0.15, y + ry * 0.35, 34) +
      ripple(x + rx * 0.35, y - ry * 0.45, 24) +
      [
        [0.76, 0.3, 1.2],
        [0.62, 0.5, 1],
        [0.7, 0.1, 0.8],
      ]
        .map(([left, down, scale], index) =>
          place(lilyPad(index === 0), { x: x - rx * left, y: y + ry * down, scale }),
        )
        .join(''),
  );
  // Painted from the widest outline inwards, so each layer leaves a ring of the one before. Open
  // water is moved down 9, which bares the deep colour along the upper bank.
  const body =
    layer(46, theme.dark, { opacity: 0.45 }) +
    layer(34, theme.path.edge) +
    layer(30, theme.path.base) +
    layer(14, theme.path.middle) +
    layer(4, deep) +
    layer(0, open, { down: 9 }) +
    layer(-34, shine, { opacity: 0.3, down: 6 }) +
    layer(-74, shine, { opacity: 0.3, down: 6 }) +
    calm.join('');
  return [
    {
      left: Math.min(...shores.map(({ left }) => left)),
      top: Math.min(...shores.map(({ top }) => top)),
      right: Math.max(...shores.map(({ right }) => right)),
      bottom: Math.max(...shores.map(({ bottom }) => bottom)),
      body,
    },
    ...shores.flatMap((shore) => growthOn(shore, theme)),
  ];
}

/** Reeds on the far shore, where they hide no water, and stones on the near one. */
function growthOn(shore: Shore, theme: Theme): Piece[] {
  const random = new SeededRandom(shore.left);
  return shore.lines(16).flatMap((line) =>
    line.flatMap(([x, y], index) => {
      // Takes points 0, 5, 10 and so on, and skips about 30% of them. Other points draw no random
      // number.
      if (index % BETWEEN !== 0 || random.next() < 0.3) return [];
      // Relies on the line running to the right along the far shore. The remainder joins the last
      // point to the first.
      const isFar = line[(index + 1) % line.length][0] > x;
      const scale = random.between(0.8, 1.2);
      const body = isFar ? reeds(theme.grass) : oval(0, 6, 26, 7, theme.path.edge, 0.5) + rock();
      return around(x, y - 30, 40, 60, place(body, { x, y, scale: isFar ? scale : scale * 0.7 }));
    }),
  );
}

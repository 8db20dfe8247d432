import type { MapLayout } from '#rules/mapGround';
import type { SeededRandom } from '#rules/random';
import { tree } from '../scenes';
import { gradient, place, shape } from '../svg';
import { puff } from './growth';
import type { Piece } from './pieces';
import { type Crossing, ROAD } from './roads';
import type { Theme } from './themes';

/** Height of each cloud as a share of the sky, and its size. Clouds near the hills are smaller. */
const CLOUDS = [
  [0.2, 1.2],
  [0.56, 0.66],
  [0.34, 0.95],
  [0.6, 0.56],
] as const;
const BETWEEN_CLOUDS = 250;
/** How far below the horizon the last hill ends. */
export const HILL_FOOT = 20;

/** A line of hills from one side of the map to the other, and the height of its rim. */
function hills(width: number, horizon: number, level: number, length: number, start: number) {
  const rise = (x: number) =>
    horizon * level + Math.sin(x / length + start) * 24 + Math.sin(x / (length * 0.37)) * 9;
  let path = `M-10 ${horizon + HILL_FOOT} L-10 ${Math.round(rise(-10))}`;
  for (let x = 0; x <= width + 40; x += 40) path += ` L${x} ${Math.round(rise(x))}`;
  return { path: `${path} V${horizon + HILL_FOOT} Z`, rise };
}

/** Sky with clouds and far hills above the horizon. `ways` are the roads that continue over the hills. */
export function sky(
  random: SeededRandom,
  { size: [width], horizon }: MapLayout,
  theme: Theme,
  ways: readonly Crossing[],
): Piece {
  const air = gradient(theme.sky);
  const mountains = hills(width, horizon, 0.66, 150, 1);
  const ranges = [0.78, 0.9].map((level, row) => hills(width, horizon, level, 300 - row * 80, row * 2));
  const wooded = ranges.map(({ path, rise }, row) => {
    const woods = Array.from({ length: Math.round(width / 130) }, () => {
      const x = random.between(0, width);
      const scale = random.between(0.2, 0.34) + row * 0.1;
      return place(tree([theme.light, theme.dark]), { x, y: rise(x) + 8, scale });
    });
    return woods.join('') + shape(path, [theme.ground[0], theme.light]);
  });
  let clouds = '';
  for (let x = 40, i = 0; x < width + 60; x += BETWEEN_CLOUDS, i++) {
    const [height, size] = CLOUDS[i % CLOUDS.length];
    clouds += puff(
      x + random.between(-60, 60),
      horizon * (height + random.between(-0.04, 0.04)),
      size,
      theme.sky[1],
    );
  }
  const body =
    `${air.definition}<rect x="-10" width="${width + 20}" height="${horizon}" fill="${air.url}"/>` +
    `<g opacity=".4">${shape(mountains.path, theme.dark)}</g>` +
    clouds +
    wooded.join('') +
    ways.map((way) => wayOver(way, horizon + HILL_FOOT, ranges[1].rise(way.x + 16), theme)).join('');
  return { left: 0, top: 0, right: width, bottom: horizon + HILL_FOOT, body };
}

/** A road that narrows on its way up the last hill, and goes on behind it. */
function wayOver({ x, lean }: Crossing, foot: number, rim: number, { path }: Theme): string {
  const bend = (foot + rim) / 2;
  const onward = x - lean * (foot - bend);
  const top = onward + 16;
  const strip = (width: number, colour: string) => {
    // A slanting road is wider when measured horizontally.
    const [half, narrow] = [(width / 2) * Math.hypot(1, lean), width * 0.2];
    return shape(
      `M${x - half} ${foot} C${onward - half} ${bend} ${top - narrow} ${bend} ${top - narrow} ${rim} H${top + narrow} C${top + narrow} ${bend} ${onward + half} ${bend} ${x + half} ${foot} Z`,
      colour,
    );
  };
  return strip(ROAD + 8, path.edge) + strip(ROAD, path.base) + strip(ROAD * 0.55, path.middle);
}

import type { Chance } from '#rules/chance';
import type { MapLayout } from '../../rules/mapGround';
import { tree } from '../scenes';
import { gradient, place, shape } from '../svg';
import { puff } from './growth';
import type { Piece } from './pieces';
import { ROAD } from './roads';
import type { Theme } from './themes';

/** Heights of neighbouring clouds, as parts of the sky, and their sizes: the nearer the hills, the smaller. */
const CLOUDS = [
  [0.2, 1.2],
  [0.56, 0.66],
  [0.34, 0.95],
  [0.6, 0.56],
] as const;
const BETWEEN_CLOUDS = 250;

/** A line of hills from one side of the map to the other, and the height of its rim. */
function hills(width: number, horizon: number, level: number, length: number, start: number) {
  const rise = (x: number) =>
    horizon * level + Math.sin(x / length + start) * 24 + Math.sin(x / (length * 0.37)) * 9;
  let path = `M-10 ${horizon + 20} L-10 ${Math.round(rise(-10))}`;
  for (let x = 0; x <= width + 40; x += 40) path += ` L${x} ${Math.round(rise(x))}`;
  return { path: `${path} V${horizon + 20} Z`, rise };
}

/** Sky with clouds and far hills above the horizon, and the roads that lead on over them from those places. */
export function sky(
  chance: Chance,
  { size: [width], horizon }: MapLayout,
  theme: Theme,
  ways: readonly number[],
): Piece {
  const air = gradient(theme.sky);
  const mountains = hills(width, horizon, 0.66, 150, 1);
  const ranges = [0.78, 0.9].map((level, row) => hills(width, horizon, level, 300 - row * 80, row * 2));
  const wooded = ranges.map(({ path, rise }, row) => {
    const woods = Array.from({ length: Math.round(width / 130) }, () => {
      const x = chance.between(0, width);
      const scale = chance.between(0.2, 0.34) + row * 0.1;
      return place(tree([theme.light, theme.dark]), { x, y: rise(x) + 8, scale });
    });
    return woods.join('') + shape(path, [theme.ground[0], theme.light]);
  });
  let clouds = '';
  for (let x = 40, i = 0; x < width + 60; x += BETWEEN_CLOUDS, i++) {
    const [height, size] = CLOUDS[i % CLOUDS.length];
    clouds += puff(
      x + chance.between(-60, 60),
      horizon * (height + chance.between(-0.04, 0.04)),
      size,
      theme.sky[1],
    );
  }
  const body =
    `${air.definition}<rect x="-10" width="${width + 20}" height="${horizon}" fill="${air.url}"/>` +
    `<g opacity=".4">${shape(mountains.path, theme.dark)}</g>` +
    clouds +
    wooded.join('') +
    ways.map((x) => wayOver(x, horizon, ranges[1].rise(x + 30), theme)).join('');
  return { left: 0, top: 0, right: width, bottom: horizon + 20, body };
}

/** A road that winds up the last hill, to a point on its rim. */
function wayOver(x: number, horizon: number, rim: number, { path }: Theme): string {
  const [foot, bend] = [horizon + 24, (horizon + rim) / 2 + 8];
  const strip = (half: number, colour: string) =>
    shape(
      `M${x - half} ${foot} C${x - half} ${bend} ${x + 30 - half * 0.2} ${bend} ${x + 34} ${rim} C${x + 34 + half * 0.6} ${bend} ${x + half} ${bend + 6} ${x + half} ${foot} Z`,
      colour,
    );
  return strip(ROAD / 2 + 4, path.edge) + strip(ROAD / 2, path.base) + strip(ROAD * 0.275, path.middle);
}

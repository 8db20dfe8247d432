import { createHash } from 'node:crypto';
import { fileURLToPath } from 'node:url';
import { Resvg } from '@resvg/resvg-js';
import { DiskCache } from './DiskCache';
import { type Drawing, toSvg } from './svg';

const MOST_BYTES = 500_000_000;
const cache = new DiskCache(fileURLToPath(new URL('../.cache/pictures/', import.meta.url)), MOST_BYTES);

/** The PNG of a drawing. It is kept under what was drawn, so that a change of the drawing never shows an old picture. */
export function paint(drawing: Drawing): Buffer {
  const svg = toSvg(drawing);
  const name = `${createHash('sha1').update(svg).digest('hex')}.png`;
  return cache.get(name, () => new Resvg(svg, { font: { loadSystemFonts: false } }).render().asPng());
}

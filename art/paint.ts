import { createHash } from 'node:crypto';
import { fileURLToPath } from 'node:url';
import { Resvg } from '@resvg/resvg-js';
import sharp, { type WebpOptions } from 'sharp';
import { DiskCache } from './DiskCache';
import { type Drawing, toSvg } from './svg';

const MOST_BYTES = 500_000_000;
const cache = new DiskCache(fileURLToPath(new URL('../.cache/pictures/', import.meta.url)), MOST_BYTES);

/** Compression for pictures that a player waits for. It takes a quarter of the time of the others. */
const FAST: WebpOptions = { quality: 80, effort: 2 };
/** Compression for figures, scenes and grounds, which are compressed like photographs. */
export const PHOTO_COMPRESSION: WebpOptions = { quality: 80, effort: 4, smartSubsample: true };
/** Compression for captions. It keeps nearly all colours. `PHOTO_COMPRESSION` would turn thin outlines grey. */
export const CAPTION_COMPRESSION: WebpOptions = { nearLossless: true, quality: 20, effort: 1 };

/**
 * Returns a drawing as WebP. The cache key is a hash of the SVG and the compression, so a changed drawing never gets an
 * old picture.
 */
export async function paint(drawing: Drawing, packing: WebpOptions, patient: boolean): Promise<Buffer> {
  const svg = toSvg(drawing);
  const nameOf = (options: WebpOptions) =>
    `${createHash('sha1').update(svg).update(JSON.stringify(options)).digest('hex')}.webp`;
  const pack = (options: WebpOptions) => () => {
    const { width, height, pixels } = new Resvg(svg, { font: { loadSystemFonts: false } }).render();
    const raw = { width, height, channels: 4, premultiplied: true } as const;
    return sharp(pixels, { raw }).webp(options).toBuffer();
  };
  if (patient) return cache.get(nameOf(packing), pack(packing));
  return cache.find(nameOf(packing)) ?? cache.get(nameOf(FAST), pack(FAST));
}

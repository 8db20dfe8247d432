import { createHash } from 'node:crypto';
import { fileURLToPath } from 'node:url';
import { Resvg } from '@resvg/resvg-js';
import sharp, { type WebpOptions } from 'sharp';
import { DiskCache } from './DiskCache';
import { type Drawing, toSvg } from './svg';

const MOST_BYTES = 500_000_000;
const cache = new DiskCache(fileURLToPath(new URL('../.cache/pictures/', import.meta.url)), MOST_BYTES);

/** While somebody waits, a picture is packed in a quarter of the time that the others take. */
const HASTY: WebpOptions = { quality: 80, effort: 2 };
/** Figures, scenes and grounds, as a photograph is packed. */
export const SOFT: WebpOptions = { quality: 80, effort: 4, smartSubsample: true };
/** Captions have thin coloured outlines, which a photograph greys. These keep all colours but for the last bits. */
export const CRISP: WebpOptions = { nearLossless: true, quality: 20, effort: 1 };

/**
 * The WebP of a drawing. It is kept under what was drawn and how, so that a change of the drawing never shows an old
 * picture.
 */
export async function paint(drawing: Drawing, packing: WebpOptions, patient: boolean): Promise<Buffer> {
  const svg = toSvg(drawing);
  const nameOf = (way: WebpOptions) =>
    `${createHash('sha1').update(svg).update(JSON.stringify(way)).digest('hex')}.webp`;
  const pack = (way: WebpOptions) => () => {
    const { width, height, pixels } = new Resvg(svg, { font: { loadSystemFonts: false } }).render();
    const raw = { width, height, channels: 4, premultiplied: true } as const;
    return sharp(pixels, { raw }).webp(way).toBuffer();
  };
  if (patient) return cache.get(nameOf(packing), pack(packing));
  return cache.find(nameOf(packing)) ?? cache.get(nameOf(HASTY), pack(HASTY));
}

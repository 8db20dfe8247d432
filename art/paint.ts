import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { Resvg } from '@resvg/resvg-js';
import { type Drawing, toSvg } from './svg';

const CACHE = fileURLToPath(new URL('../.cache/pictures/', import.meta.url));
mkdirSync(CACHE, { recursive: true });

/** The PNG of a drawing. It is kept under what was drawn, so that a change of the drawing never shows an old picture. */
export function paint(drawing: Drawing): Buffer {
  const svg = toSvg(drawing);
  const file = join(CACHE, `${createHash('sha1').update(svg).digest('hex')}.png`);
  try {
    return readFileSync(file);
  } catch {
    const png = new Resvg(svg, { font: { loadSystemFonts: false } }).render().asPng();
    writeFileSync(`${file}.${process.pid}`, png);
    renameSync(`${file}.${process.pid}`, file);
    return png;
  }
}

const MONTH_MS = 30 * 24 * 3600 * 1000;

/** Deletes pictures drawn long ago, most of which nobody asks for any more. */
export function forgetOldPictures(): void {
  for (const name of readdirSync(CACHE)) {
    const age = Date.now() - (statSync(join(CACHE, name), { throwIfNoEntry: false })?.mtimeMs ?? 0);
    if (age > MONTH_MS) rmSync(join(CACHE, name), { force: true });
  }
}

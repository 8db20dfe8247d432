import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { DiskCache } from '../DiskCache';
import { toFlac } from './flac';
import { mix } from './mix';
import type { Score } from './Score';
import { RATE } from './timbres';

const MOST_BYTES = 200_000_000;
const cache = new DiskCache(fileURLToPath(new URL('../../.cache/sounds/', import.meta.url)), MOST_BYTES);

/** The code that turns a score into a file. */
const STUDIO = ['timbres', 'mix', 'flac', 'BitWriter'].map((name) =>
  readFileSync(new URL(`${name}.ts`, import.meta.url)),
);

/** The file of a score. It is kept under what was played and how, so that no change leaves an old sound. */
export function record(score: Score): Buffer {
  const hash = createHash('sha1').update(Buffer.concat(STUDIO)).update(JSON.stringify(score));
  return cache.get(`${hash.digest('hex')}.flac`, () => toFlac(mix(score), RATE));
}

import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { DiskCache } from '../DiskCache';
import { mix, type Stereo } from './mix';
import type { Score } from './Score';
import { RATE } from './timbres';

const MOST_BYTES = 200_000_000;
const cache = new DiskCache(fileURLToPath(new URL('../../.cache/sounds/', import.meta.url)), MOST_BYTES);

/** The code that turns a score into a file. */
const STUDIO = ['timbres.ts', 'mix.ts', 'record.ts'].map((file) =>
  readFileSync(new URL(file, import.meta.url)),
);

/** The WAV file of a score. It is kept under what was played and how, so that no change leaves an old sound. */
export function record(score: Score): Buffer {
  const hash = createHash('sha1').update(Buffer.concat(STUDIO)).update(JSON.stringify(score));
  return cache.get(`${hash.digest('hex')}.wav`, () => toWav(mix(score)));
}

const HEAD = 44;
const SAMPLE_BYTES = 2;
const FULL_SCALE = 32767;

function toWav(channels: Stereo): Buffer {
  const samples = new Int16Array(channels.length * channels[0].length);
  for (const [side, channel] of channels.entries())
    for (let i = 0; i < channel.length; i++)
      samples[i * channels.length + side] = Math.round(channel[i] * FULL_SCALE);

  const frameBytes = channels.length * SAMPLE_BYTES;
  const head = Buffer.alloc(HEAD);
  head.write('RIFF', 0);
  head.writeUInt32LE(HEAD - 8 + samples.byteLength, 4);
  head.write('WAVEfmt ', 8);
  head.writeUInt32LE(16, 16); // the length of the format
  head.writeUInt16LE(1, 20); // plain samples
  head.writeUInt16LE(channels.length, 22);
  head.writeUInt32LE(RATE, 24);
  head.writeUInt32LE(RATE * frameBytes, 28);
  head.writeUInt16LE(frameBytes, 32);
  head.writeUInt16LE(8 * SAMPLE_BYTES, 34);
  head.write('data', 36);
  head.writeUInt32LE(samples.byteLength, 40);
  return Buffer.concat([head, Buffer.from(samples.buffer)]);
}

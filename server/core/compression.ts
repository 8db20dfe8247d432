import { createHash } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

type Compress = (content: Buffer) => Promise<Buffer>;

/** In order of preference. Browsers accept Brotli only over HTTPS and from localhost. */
const ENCODINGS: [encoding: string, pack: Compress][] = [
  [
    'br',
    (content) => promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  ],
  ['gzip', promisify(gzip)],
];

/** An LRU cache with a limit, as clients decide what is compressed. */
const MAX_CACHED = 1000;
const cache = new Map<string, Promise<Buffer>>();

const digests = new WeakMap<Buffer, string>();

/** Cached by buffer, as many clients get the same one. */
export function digestOf(content: Buffer): string {
  const digest = digests.get(content) ?? createHash('sha1').update(content).digest('base64url');
  digests.set(content, digest);
  return digest;
}

/** Whether whoever asks can unpack the answer, and has not declined that. */
const accepts = ({ headers }: IncomingMessage, encoding: string): boolean =>
  new RegExp(`\\b${encoding}\\b(?!\\s*;\\s*q=0(\\.0*)?\\s*(,|$))`).test(
    String(headers['accept-encoding'] ?? ''),
  );

/** Ends an answer with a text, which is packed but once. */
export async function sendCompressed(content: Buffer, response: ServerResponse): Promise<void> {
  const way = ENCODINGS.find(([encoding]) => accepts(response.req, encoding));
  response.setHeader('vary', 'accept-encoding');
  if (!way) {
    response.end(content);
    return;
  }
  const [encoding, pack] = way;
  const packed = await compressOnce(encoding + digestOf(content), () => pack(content));
  response.setHeader('content-encoding', encoding).end(packed);
}

async function compressOnce(key: string, pack: () => Promise<Buffer>): Promise<Buffer> {
  const packed = cache.get(key) ?? pack();
  cache.delete(key);
  cache.set(key, packed);
  if (cache.size > MAX_CACHED) cache.delete(cache.keys().next().value!);
  try {
    return await packed;
  } catch (error) {
    // Failures are not cached.
    cache.delete(key);
    throw error;
  }
}

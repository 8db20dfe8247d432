import { createHash } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

type Compress = (content: Buffer) => Promise<Buffer>;

/** Encodings in order of preference. Browsers accept Brotli only over HTTPS and from localhost. */
const ENCODINGS: [encoding: string, pack: Compress][] = [
  [
    'br',
    (content) => promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  ],
  ['gzip', promisify(gzip)],
];

/** Limit on the LRU cache of compressed content. Without it, clients could fill the memory by requesting many files. */
const MAX_CACHED = 1000;
const cache = new Map<string, Promise<Buffer>>();

const digests = new WeakMap<Buffer, string>();

/** Returns a hash of the content. It is cached, as many clients get the same buffer. */
export function digestOf(content: Buffer): string {
  const digest = digests.get(content) ?? createHash('sha1').update(content).digest('base64url');
  digests.set(content, digest);
  return digest;
}

/**
 * Whether the client accepts this encoding. In the header, `q=0` after an encoding means that the client refuses it.
 */
const accepts = ({ headers }: IncomingMessage, encoding: string): boolean =>
  new RegExp(`\\b${encoding}\\b(?!\\s*;\\s*q=0(\\.0*)?\\s*(,|$))`).test(
    String(headers['accept-encoding'] ?? ''),
  );

/** Sends the content, compressed if the client accepts that. Compressed content is cached. */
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

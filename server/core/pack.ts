import { createHash } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

type Pack = (content: Buffer) => Promise<Buffer>;

/** The better ones first. Browsers take Brotli over safe lines and from their own machine alone. */
const WAYS: [encoding: string, pack: Pack][] = [
  [
    'br',
    (content) => promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  ],
  ['gzip', promisify(gzip)],
];

/** A table that changes with time leaves its old rows here. */
const MOST_KEPT = 1000;
const kept = new Map<string, Promise<Buffer>>();

/** Whether whoever asks can unpack the answer, and has not declined that. */
const takes = ({ headers }: IncomingMessage, encoding: string): boolean =>
  new RegExp(`\\b${encoding}\\b(?!\\s*;\\s*q=0(\\.0*)?\\s*(,|$))`).test(
    String(headers['accept-encoding'] ?? ''),
  );

/** Ends an answer with a text, which is packed but once. */
export async function sendPacked(content: Buffer, response: ServerResponse): Promise<void> {
  const way = WAYS.find(([encoding]) => takes(response.req, encoding));
  response.setHeader('vary', 'accept-encoding');
  if (!way) {
    response.end(content);
    return;
  }
  const [encoding, pack] = way;
  const key = encoding + createHash('sha1').update(content).digest('base64');
  if (!kept.has(key)) {
    if (kept.size >= MOST_KEPT) kept.clear();
    kept.set(key, pack(content));
  }
  response.setHeader('content-encoding', encoding).end(await kept.get(key));
}

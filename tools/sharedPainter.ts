import { get, type IncomingMessage } from 'node:http';
import type { Painter } from '#server/core/files';

/** Caches the results of a painter, except errors. The drawings do not change during a run. */
export function cached(paint: Painter): Painter {
  const cache = new Map<string, Promise<Buffer | null>>();
  return (path) => {
    const content = cache.get(path) ?? paint(path);
    cache.set(path, content);
    content.catch(() => cache.delete(path));
    return content;
  };
}

const ask = cached(async (path) => {
  const response = await new Promise<IncomingMessage>((resolve, reject) => {
    get(process.env.PAINTER + encodeURIComponent(path), resolve).on('error', reject);
  });
  const content = Buffer.concat(await response.toArray());
  if (response.statusCode === 500) throw new Error(`the painter of this run failed at ${path}`);
  return response.statusCode === 200 ? content : null;
});

/** Returns the painter that all servers of this run share, if there is one. Starting another takes long. */
export const sharedPainter = (): Painter | undefined => (process.env.PAINTER ? ask : undefined);

import { get, type IncomingMessage } from 'node:http';
import type { Painter } from '#server/core/files';

/** Caches the results of a painter, the function that generates pictures, sounds and fonts. Errors are not cached. */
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

/**
 * Returns the painter that all game servers of this test run share, or undefined if `startPainter` was not called. A
 * new painter for each server would take long to start.
 */
export const sharedPainter = (): Painter | undefined => (process.env.PAINTER ? ask : undefined);

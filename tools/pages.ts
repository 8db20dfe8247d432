import { readFile } from 'node:fs/promises';
import { extname, join, normalize, sep } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { RequestListener } from '#server/core/GameServer';
import { sendPacked } from '#server/core/pack';
import { pathOf } from '#server/core/pathOf';
import { buildWhatStands } from './buildWhatStands';

const root = fileURLToPath(new URL('../', import.meta.url));
const DOOR = 'assets/door.js';
const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.svg': 'image/svg+xml',
};

/**
 * Builds the client into a folder below `dist`, so that several servers and test runs never share one. Only with
 * `control` does the build hold the door and the gallery's sample modules.
 */
export async function buildPages(name: string, control: boolean): Promise<string> {
  const outDir = join(root, 'dist', name);
  const input = {
    index: join(root, 'index.html'),
    ...(control && { door: join(root, 'src/client/door.ts') }),
  };
  await buildWhatStands({
    root,
    mode: control ? 'test' : 'production',
    build: { outDir, emptyOutDir: true, rolldownOptions: { input } },
  });
  return outDir;
}

/** Serves the built client. Only with `control` does a page get the script that lets tests look inside. */
export function builtPages(dist: string, control: boolean): RequestListener {
  const cache = new Map<string, Promise<Buffer | null>>();

  const load = async (path: string): Promise<Buffer | null> => {
    const file = normalize(join(dist, path));
    if (!file.startsWith(dist + sep) || (path === DOOR && !control)) return null;
    let content: Buffer | string;
    try {
      content = await readFile(file);
    } catch {
      return null;
    }
    if (control && path === 'index.html') {
      content = String(content).replace('</body>', `<script type="module" src="/${DOOR}"></script></body>`);
    }
    return Buffer.from(content);
  };

  return async (request, response) => {
    const path = pathOf(request)?.slice(1) || 'index.html';
    if (!cache.has(path)) cache.set(path, load(path));
    const content = await cache.get(path);
    if (!content) {
      cache.delete(path);
      response.writeHead(404).end();
      return;
    }
    response.setHeader('content-type', TYPES[extname(path)] ?? 'application/octet-stream');
    // All else has a new name whenever it changes.
    const changes = path === 'index.html' || path === DOOR;
    response.setHeader('cache-control', changes ? 'no-cache' : 'max-age=31536000');
    await sendPacked(content, response);
  };
}

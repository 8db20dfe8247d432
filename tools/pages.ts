import { readdirSync, readFileSync } from 'node:fs';
import { extname, join, relative, sep } from 'node:path';
import { fileURLToPath } from 'node:url';
import { sendCompressed } from '#server/core/compression';
import { filesVersion } from '#server/core/filesVersion';
import type { RequestListener } from '#server/core/GameServer';
import { pathOf } from '#server/core/pathOf';
import { buildWithoutBroken } from './buildWithoutBroken';

const root = fileURLToPath(new URL('../', import.meta.url));
const INDEX = 'index.html';
const TEST_ACCESS = 'assets/testAccess.js';
const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.svg': 'image/svg+xml',
};

/**
 * Builds the client into the folder `dist/<name>`. Servers and test runs that run at once need different names. With
 * `control`, the build also has the gallery's sample modules, and `testAccess.js`, which gives tests access to the game.
 */
export async function buildPages(name: string, control: boolean): Promise<string> {
  const outDir = join(root, 'dist', name);
  const input = {
    index: join(root, 'index.html'),
    ...(control && { testAccess: join(root, 'src/client/testAccess.ts') }),
  };
  await buildWithoutBroken({
    root,
    mode: control ? 'test' : 'production',
    build: { outDir, emptyOutDir: true, rolldownOptions: { input } },
  });
  return outDir;
}

/** Returns all files of a build, by path. */
function readBuild(dist: string, control: boolean): Map<string, Buffer> {
  const entries = readdirSync(dist, { recursive: true, withFileTypes: true });
  const files = entries
    .filter((entry) => entry.isFile())
    .map(({ parentPath, name }) => join(parentPath, name));
  const read = (file: string) => [relative(dist, file).replaceAll(sep, '/'), readFileSync(file)] as const;
  const build = new Map(files.map(read));
  if (!control) build.delete(TEST_ACCESS);
  const page = build.get(INDEX);
  if (page) build.set(INDEX, Buffer.from(completed(String(page), control)));
  return build;
}

/** Writes the version of the files into the page. With `control`, also adds the script that gives tests access. */
function completed(page: string, control: boolean): string {
  const version = filesVersion();
  const withVersion = page
    .replace('</title>', `</title>\n    <meta name="files-version" content="${version}" />`)
    .replace(/"(\/(files|web)\/[^"]+)"/g, `"$1?v=${version}"`);
  const script = `<script type="module" src="/${TEST_ACCESS}"></script>`;
  return control ? withVersion.replace('</body>', `${script}</body>`) : withVersion;
}

/** Serves the built client. Only with `control` do pages load `testAccess.js`. */
export function builtPages(dist: string, control: boolean): RequestListener {
  // All files are read at the start. If they were cached on request, each spelling of a path would fill more memory.
  const build = readBuild(dist, control);
  return async (request, response) => {
    const path = pathOf(request)?.slice(1) || INDEX;
    const content = build.get(path);
    if (!content) {
      response.writeHead(404).end();
      return;
    }
    response.setHeader('content-type', TYPES[extname(path)] ?? 'application/octet-stream');
    // These two files keep their names when they change, so browsers must not store them. With `no-cache`, the back
    // button and restored tabs would still open an old page. All other files get a new URL, so browsers can keep them.
    const changes = path === INDEX || path === TEST_ACCESS;
    response.setHeader('cache-control', changes ? 'no-store' : 'max-age=31536000');
    await sendCompressed(content, response);
  };
}

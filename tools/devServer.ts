import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { createServer, type Plugin, type ViteDevServer } from 'vite';
import type { RequestListener, ServerOptions } from '#server/core/GameServer';
import { reloadDrawings } from '../art/picture';
import { generate } from './generate';
import { freePort } from './port';
import type { RunningServer } from './serve';

/**
 * Adds a script to the game's page that gives tests access to the game, but only if `isOpen`. Without `isOpen`, the
 * plugin is still needed: if the plugins of two servers differ, the second one rebuilds the packages in Vite's cache
 * while the first one uses them.
 */
const testAccess = (isOpen = false): Plugin => ({
  name: 'test-access',
  transformIndexHtml: (_, { path }) =>
    isOpen && path === '/index.html'
      ? [{ tag: 'script', attrs: { type: 'module', src: '/src/client/testAccess.ts' }, injectTo: 'body' }]
      : [],
});

const ROOT = fileURLToPath(new URL('../', import.meta.url));

/** The files that pages can load. Keys, saved worlds and the server's code must stay private. */
const PAGE_FILES = ['index.html', 'gallery.html', 'src', 'proto', 'rules', 'generated', 'node_modules/.vite'];

/** Disables a service of Vite by which any page could open files in the developer's editor. */
const withoutEditor: Plugin = {
  name: 'without-editor',
  configureServer({ middlewares }) {
    middlewares.use('/__open-in-editor', (_, response) => void response.writeHead(404).end());
  },
};

/** Folders outside of `art` whose code also changes the generated pictures and sounds. */
const DRAWING_SOURCES = ['src/ui/', 'src/engine/synth/'].map((folder) => join(ROOT, folder));
/** Files that Vite does not watch: a change restarts the whole server, and the pages reload then. */
const RESTART_SOURCES = ['generated', 'proto', 'rules'].map((folder) => join(ROOT, folder, '**'));

interface PageOptions {
  /** The port over which pages are told to reload when the sources change. Without it, they do not reload. */
  reloadPort?: number;
  /** Further folders from which pages can import. */
  extra?: readonly string[];
}

/** Starts a local game server that serves the client's pages from the sources, without a build. */
export async function startDevServer(
  options: ServerOptions,
  { reloadPort, extra = [] }: PageOptions = {},
): Promise<RunningServer> {
  if (options.host)
    throw new Error('the development server is for this machine alone. To let others play, use npm start.');
  generate();
  let vite: Promise<ViteDevServer>;
  const pages: RequestListener = async (request, response) => (await vite).middlewares(request, response);
  const { GameServer } = await import('#server/core/GameServer');
  const server = await GameServer.start({ ...options, pages });
  // Vite starts last, since waiting pages reload as soon as it runs.
  vite = createServer({
    root: ROOT,
    appType: 'mpa',
    logLevel: 'warn',
    server: {
      middlewareMode: true,
      hmr: { port: reloadPort ?? (await freePort()), host: '127.0.0.1' },
      fs: {
        strict: 'extended',
        allow: [...PAGE_FILES, ...extra].map((part) => join(ROOT, part)),
        // Tests must not be served, as they import parts of the server.
        deny: ['*.test.ts'],
      },
      watch: reloadPort ? { ignored: RESTART_SOURCES } : null,
    },
    plugins: [testAccess(options.control), withoutEditor],
  });
  (await vite).watcher.on('all', (_, file) => {
    if (DRAWING_SOURCES.some((folder) => file.startsWith(folder))) reloadDrawings();
  });
  return {
    port: server.port,
    async stop() {
      await (await vite).close();
      await server.stop();
    },
  };
}

import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { createServer, type Plugin, type ViteDevServer } from 'vite';
import type { RequestListener, ServerOptions } from '#server/core/GameServer';
import { drawAnew } from '../art/picture';
import { generate } from './generate';
import { freePort } from './port';
import type { Running } from './serve';

/**
 * Lets tests look inside the game's page. It is there in any case: servers with other plugins would prepare the
 * packages anew, under the feet of those that run.
 */
const door = (open = false): Plugin => ({
  name: 'door',
  transformIndexHtml: (_, { path }) =>
    open && path === '/index.html'
      ? [{ tag: 'script', attrs: { type: 'module', src: '/src/client/door.ts' }, injectTo: 'body' }]
      : [],
});

const ROOT = fileURLToPath(new URL('../', import.meta.url));

/** What the page consists of. All else in this folder, such as keys, worlds and the server, is nobody's business. */
const PAGE_FILES = ['index.html', 'gallery.html', 'src', 'proto', 'rules', 'generated', 'node_modules/.vite'];

/** Keeps a page from opening files in the editor of whoever develops. */
const withoutEditor: Plugin = {
  name: 'without-editor',
  configureServer({ middlewares }) {
    middlewares.use('/__open-in-editor', (_, response) => void response.writeHead(404).end());
  },
};

/** What is drawn follows from these, too. */
const DRAWING_SOURCES = ['src/ui/', 'src/engine/synth/'].map((folder) => join(ROOT, folder));
/** Only a new run takes these over, and the pages reload with it. */
const RESTART_SOURCES = ['generated', 'proto', 'rules'].map((folder) => join(ROOT, folder, '**'));

interface PageOptions {
  /** With it, they reload when the sources change. */
  reloadPort?: number;
  /** Folders that they may import from besides. */
  extra?: readonly string[];
}

/** A local game server whose pages come straight from the sources. */
export async function startDevServer(
  options: ServerOptions,
  { reloadPort, extra = [] }: PageOptions = {},
): Promise<Running> {
  if (options.host) throw new Error('the sources are for this machine alone. Others can play on npm start.');
  generate();
  let vite: Promise<ViteDevServer>;
  const pages: RequestListener = async (request, response) => (await vite).middlewares(request, response);
  const { GameServer } = await import('#server/core/GameServer');
  const server = await GameServer.start({ ...options, pages });
  // It comes last, since pages that have waited for it reload at once.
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
        // They bring in parts of the server.
        deny: ['*.test.ts'],
      },
      watch: reloadPort ? { ignored: RESTART_SOURCES } : null,
    },
    plugins: [door(options.control), withoutEditor],
  });
  (await vite).watcher.on('all', (_, file) => {
    if (DRAWING_SOURCES.some((folder) => file.startsWith(folder))) drawAnew();
  });
  return {
    port: server.port,
    async stop() {
      await (await vite).close();
      await server.stop();
    },
  };
}

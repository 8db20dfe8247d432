import { fileURLToPath } from 'node:url';
import { createServer, type Plugin } from 'vite';
import type { ServerOptions } from '#server/core/GameServer';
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

/** A local game server whose pages come straight from the sources and, unless told not to, reload when those change. */
export async function startDevServer(options: ServerOptions, reloads = true): Promise<Running> {
  generate();
  const vite = await createServer({
    root: fileURLToPath(new URL('../', import.meta.url)),
    appType: 'mpa',
    logLevel: 'warn',
    server: {
      middlewareMode: true,
      hmr: { port: await freePort(), host: options.host ? undefined : '127.0.0.1' },
      watch: reloads ? undefined : null,
    },
    plugins: [door(options.control)],
  });
  const { GameServer } = await import('#server/core/GameServer');
  const server = await GameServer.start({ ...options, pages: vite.middlewares });
  return {
    port: server.port,
    async stop() {
      await vite.close();
      await server.stop();
    },
  };
}

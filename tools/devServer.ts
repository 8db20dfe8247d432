import { type AddressInfo, createServer as createNetServer } from 'node:net';
import { fileURLToPath } from 'node:url';
import { createServer } from 'vite';
import type { ServerOptions } from '#server/core/GameServer';
import { generate } from './generate';

/** A local game server whose pages come straight from the sources and reload when those change. */
export async function startDevServer(
  options: ServerOptions,
): Promise<{ port: number; stop: () => Promise<void> }> {
  generate();
  const vite = await createServer({
    root: fileURLToPath(new URL('../', import.meta.url)),
    appType: 'mpa',
    logLevel: 'warn',
    server: { middlewareMode: true, hmr: { port: await freePort() } },
    optimizeDeps: { entries: ['index.html', 'gallery.html'] },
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

async function freePort(): Promise<number> {
  const server = createNetServer();
  await new Promise<void>((resolve) => server.listen(0, resolve));
  const { port } = server.address() as AddressInfo;
  await new Promise((resolve) => server.close(resolve));
  return port;
}

// Builds the client and serves it with the local game server.
import { generate } from './generate';
import { buildPages, builtPages } from './pages';
import { serve } from './serve';

await serve('start', async (options) => {
  generate();
  const pages = await buildPages(String(options.port));
  const { GameServer } = await import('#server/core/GameServer');
  return GameServer.start({ ...options, pages: builtPages(pages, options.control === true) });
});

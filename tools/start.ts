// Builds the client and serves it with the local game server.
import { generate } from './generate';
import { buildPages, builtPages } from './pages';
import { serve } from './serve';

await serve('start', async (options) => {
  generate();
  const control = options.control === true;
  const pages = await buildPages(String(options.port), control);
  const { GameServer } = await import('#server/core/GameServer');
  return GameServer.start({ ...options, pages: builtPages(pages, control) });
});

// Builds the client and serves it with the local game server.
import { paintAhead } from '../art/picture';
import { generate } from './generate';
import { buildPages, builtPages } from './pages';
import { serve } from './serve';

await serve('start', async (options) => {
  const { checkSecrets } = await import('#server/core/settings');
  checkSecrets(options);
  console.log('Building the garden …');
  // Generates pictures in the background, during the build and while the first player signs in.
  void paintAhead();
  generate();
  const control = options.control === true;
  const pages = await buildPages(String(options.port), control);
  const { GameServer } = await import('#server/core/GameServer');
  return GameServer.start({ ...options, pages: builtPages(pages, control) });
});

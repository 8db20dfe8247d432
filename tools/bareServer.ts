// Starts the game server without the client's pages, for tests and benchmarks that need it as a separate process.
import { GameServer } from '#server/core/GameServer';
import { serve } from './serve';

await serve('start', (options) => GameServer.start(options));

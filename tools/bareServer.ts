// The game server without the client's pages, for tests and measurements that need the real process.
import { GameServer } from '#server/core/GameServer';
import { serve } from './serve';

await serve('start', (options) => GameServer.start(options));

import type { ServerOptions } from '#server/core/GameServer';
import { startDevServer } from './devServer';
import type { Running } from './serve';

/**
 * Its pages can import what measures them as well, which `npm run dev` gives to nobody. It does not watch the files:
 * after an edit it would hand out second copies of the game's modules.
 */
export const startBenchServer = (options: ServerOptions): Promise<Running> =>
  startDevServer(options, { extra: ['tools/bench/page'] });

import type { ServerOptions } from '#server/core/GameServer';
import { startDevServer } from './devServer';
import type { RunningServer } from './serve';

/**
 * Starts a development server whose pages can also import the benchmark scripts in `tools/bench/page`. It does not
 * watch files: after an edit, pages would get a second copy of the game's modules.
 */
export const startBenchServer = (options: ServerOptions): Promise<RunningServer> =>
  startDevServer(options, { extra: ['tools/bench/page'] });

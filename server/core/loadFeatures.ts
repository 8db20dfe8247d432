import { importAll } from '../../base/importAll';
import { leaveOut } from '../../base/leaveOut';
import type { Feature } from './feature';
import { StoreError } from './StoreError';

/** Loads all features of the server, sorted by file name. */
export async function loadFeatures(): Promise<Feature[]> {
  const features = await importAll<Feature>(new URL('../', import.meta.url));
  return [...features].map(([name, feature]) => ({
    ...feature,
    start(world) {
      try {
        world.runTransaction(() => feature.start?.(world));
      } catch (error) {
        // On a full disk the server does not start, as features need the data that they set up here.
        if (error instanceof StoreError) throw error;
        leaveOut(`the start of server/${name}.ts`, error);
      }
    },
  }));
}

/** Merges the handlers of all features into one map. If two features handle the same name, the first one is used. */
export function mergeHandlers<Handler>(parts: readonly (object | undefined)[]): Map<string, Handler> {
  const table = new Map<string, Handler>();
  for (const [name, handler] of parts.flatMap((part) => Object.entries<Handler>({ ...part }))) {
    if (table.has(name)) leaveOut(`a handler of ${name}`, 'two features answer it');
    else table.set(name, handler);
  }
  return table;
}

import { importAll } from '../../base/importAll';
import { leaveOut } from '../../base/leaveOut';
import type { Feature } from './feature';
import { StoreError } from './StoreError';

/** Every feature of the server, in the order of the files' names. */
export async function loadFeatures(): Promise<Feature[]> {
  const features = await importAll<Feature>(new URL('../', import.meta.url));
  return [...features].map(([name, feature]) => ({
    ...feature,
    start(world) {
      try {
        world.change(() => feature.start?.(world));
      } catch (error) {
        // No feature can do without what it sets up here, so a server on a full disk does not start.
        if (error instanceof StoreError) throw error;
        leaveOut(`the start of server/${name}.ts`, error);
      }
    },
  }));
}

/** What the features answer, by name. One that is answered already keeps its handler. */
export function answers<Handler>(parts: readonly (object | undefined)[]): Map<string, Handler> {
  const table = new Map<string, Handler>();
  for (const [name, handler] of parts.flatMap((part) => Object.entries<Handler>({ ...part }))) {
    if (table.has(name)) leaveOut(`a handler of ${name}`, 'two features answer it');
    else table.set(name, handler);
  }
  return table;
}

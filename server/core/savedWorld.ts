import type { Holder } from './Transaction';
import type { SavedWorld } from './World';

/** Builds the world from the database, whose keys are paths as JSON, and whose values are JSON. */
export function savedWorld(parts: Iterable<{ key: string; value: string }>): SavedWorld {
  const saved: SavedWorld = { players: {}, shared: {}, records: {} };
  for (const { key, value } of parts) {
    const path: string[] = JSON.parse(key);
    const name = path.pop()!;
    let holder = saved as unknown as Holder;
    for (const step of path) {
      holder[step] ??= Object.create(null);
      holder = holder[step] as Holder;
    }
    holder[name] = JSON.parse(value);
  }
  return saved;
}

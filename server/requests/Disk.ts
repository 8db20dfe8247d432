import { savedWorld } from '../core/savedWorld';
import type { Holder, Path, Write } from '../core/Transaction';
import type { SavedWorld, World } from '../core/World';

/** Fields whose numbers may be negative or fractions, because they are not counts. */
const NOT_COUNTS = new Set(['clientData', 'x', 'y', 'row', 'col']);

/** Lists the values that JSON cannot store, and the numbers that are not valid counts. */
function findFaults(value: unknown, path: Path): string[] {
  const flaw = () => [`${path.join('.')} is ${String(value)}`];
  if (typeof value === 'number') {
    const isCount = Number.isSafeInteger(value) && value >= 0;
    return isCount || (Number.isFinite(value) && path.some((name) => NOT_COUNTS.has(name))) ? [] : flaw();
  }
  if (typeof value !== 'object' || value === null) return [];
  if (![Object.prototype, Array.prototype, null].includes(Object.getPrototypeOf(value))) return flaw();
  return Object.entries(value).flatMap(([name, each]) => findFaults(each, [...path, name]));
}

/** Replaces the store on disk in tests, and finds faults in the saved world. */
export class Disk {
  /** Number of calls of `write`. */
  writes = 0;
  private readonly written: Path[] = [];

  /** Saved values as JSON text. Each key is the path of its value, as JSON too. */
  constructor(private readonly texts = new Map<string, string>()) {}

  copy(): Disk {
    return new Disk(new Map(this.texts));
  }

  read(): SavedWorld {
    return savedWorld(Array.from(this.texts, ([key, value]) => ({ key, value })));
  }

  write(writes: readonly Write[]): void {
    this.writes++;
    for (const { path, text } of writes) {
      this.written.push(path);
      if (text === undefined) this.texts.delete(JSON.stringify(path));
      else this.texts.set(JSON.stringify(path), text);
    }
  }

  async close(): Promise<void> {}

  /** Lists the faults in everything written since the last call. */
  newFaults(world: World): string[] {
    const paths = this.written.splice(0);
    const saved = paths.length > 0 && world.toSave();
    return paths.flatMap((path) =>
      findFaults(
        path.reduce((holder: any, name) => holder?.[name], saved),
        path,
      ),
    );
  }

  /** Paths of values that differ between the world and the saved data. */
  unsavedPaths(world: World): string[] {
    const { players, records, shared } = world.toSave();
    const differing = (holder: Holder, ...place: string[]) =>
      Object.entries(holder)
        .map(([name, value]) => [JSON.stringify([...place, name]), value] as const)
        .filter(([path, value]) => this.texts.get(path) !== JSON.stringify(value))
        .map(([path]) => path);
    return [
      ...Object.entries(players).flatMap(([uid, data]) => differing(data, 'players', uid)),
      ...Object.entries(records).flatMap(([kind, byKey]) => differing(byKey, 'records', kind)),
      ...differing(shared, 'shared'),
    ];
  }
}

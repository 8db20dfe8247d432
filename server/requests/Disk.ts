import { savedWorld } from '../core/savedWorld';
import type { Holder, Path, Write } from '../core/Transaction';
import type { SavedWorld, World } from '../core/World';

/** The names under which stored numbers may be negative or broken: none of them counts anything. */
const UNCOUNTED = new Set(['clientData', 'x', 'y', 'row', 'col']);

/** Where a value is not what JSON keeps, or no count. */
function flaws(value: unknown, path: Path): string[] {
  const flaw = () => [`${path.join('.')} is ${String(value)}`];
  if (typeof value === 'number') {
    const isCount = Number.isSafeInteger(value) && value >= 0;
    return isCount || (Number.isFinite(value) && path.some((name) => UNCOUNTED.has(name))) ? [] : flaw();
  }
  if (typeof value !== 'object' || value === null) return [];
  if (![Object.prototype, Array.prototype, null].includes(Object.getPrototypeOf(value))) return flaw();
  return Object.entries(value).flatMap(([name, each]) => flaws(each, [...path, name]));
}

/** Stands in for the disk, and finds what is wrong with a world that is kept on it. */
export class Disk {
  /** How often anything was written. */
  writes = 0;
  private readonly written: Path[] = [];

  /** What is kept: JSON, by the JSON of its path. */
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

  /** The flaws in all that was written since the last call. */
  newFlaws(world: World): string[] {
    const paths = this.written.splice(0);
    const saved = paths.length > 0 && world.toSave();
    return paths.flatMap((path) =>
      flaws(
        path.reduce((holder: any, name) => holder?.[name], saved),
        path,
      ),
    );
  }

  /** What is not kept as it is in the world, by its path. */
  unkept(world: World): string[] {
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

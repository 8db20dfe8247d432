import { spawnSync } from 'node:child_process';
import { mkdirSync, realpathSync, renameSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { open, type RootDatabase } from 'lmdb';
import type { Holder, Write } from './Change';
import { readOldWorld } from './oldWorld';
import { StoreError } from './StoreError';
import type { SavedWorld } from './World';

const READ_THROUGH = fileURLToPath(new URL('./readThrough.mjs', import.meta.url));

/** The folders that servers of this process hold. */
const held = new Set<string>();

/** The world on the disk. One server at a time has it, and what cannot be read is left as it is. */
export class Store {
  private constructor(
    private readonly db: RootDatabase<string, string>,
    private readonly file: string,
    private readonly release: () => Promise<void>,
  ) {}

  static async open(folder: string): Promise<{ store: Store; saved: SavedWorld }> {
    mkdirSync(folder, { recursive: true });
    const release = await hold(realpathSync(folder));
    const file = join(folder, 'world.mdb');
    let store: Store | undefined;
    try {
      store = reading(file, () => {
        checkWhole(file);
        // Without overlapping, a write has reached the disk when it returns.
        return new Store(open({ path: file, encoding: 'string', overlappingSync: false }), file, release);
      });
      store.takeOver(join(folder, 'world.json'));
      return { store, saved: store.read() };
    } catch (error) {
      await (store ? store.close() : release());
      throw error;
    }
  }

  /** All or none of them are on the disk when it returns. */
  write(writes: readonly Write[]): void {
    try {
      this.db.transactionSync(() => {
        for (const { path, text } of writes) {
          if (text === undefined) this.db.removeSync(JSON.stringify(path));
          else this.db.putSync(JSON.stringify(path), text);
        }
      });
    } catch (cause) {
      throw new StoreError(`${this.file} cannot be written: ${(cause as Error).message}`);
    }
  }

  async close(): Promise<void> {
    await this.db.close();
    await this.release();
  }

  private read(): SavedWorld {
    return reading(this.file, () => {
      const saved: SavedWorld = { players: {}, shared: {}, records: {} };
      for (const { key, value } of this.db.getRange()) {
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
    });
  }

  /** Earlier versions kept the world in one file of JSON. It stays beside the store, under another name. */
  private takeOver(file: string): void {
    if (this.db.getKeysCount({ limit: 1 }) > 0) return;
    const old = reading(file, () => readOldWorld(file));
    if (!old) return;
    const writesOf = (holder: Holder, ...place: string[]) =>
      Object.entries(holder).map(([name, value]) => ({
        path: [...place, name],
        text: JSON.stringify(value),
      }));
    this.write([
      ...Object.entries(old.players).flatMap(([uid, data]) => writesOf(data, 'players', uid)),
      ...Object.entries(old.records).flatMap(([kind, byKey]) => writesOf(byKey, 'records', kind)),
      ...writesOf(old.shared, 'shared'),
    ]);
    renameSync(file, `${file}.taken-over`);
  }
}

function reading<Result>(file: string, read: () => Result): Result {
  try {
    return read();
  } catch (error) {
    throw new Error(`${file} cannot be read, and is left as it is: ${(error as Error).message}`);
  }
}

function checkWhole(file: string): void {
  const size = statSync(file, { throwIfNoEntry: false })?.size;
  if (size === undefined) return;
  if (size === 0) throw new Error('it is empty');
  const { status, stdout } = spawnSync(process.execPath, [READ_THROUGH, file], { encoding: 'utf8' });
  if (status !== 0) throw new Error(stdout.trim() || 'it is damaged or cut short');
}

/**
 * Claims a folder by staying a reader of an empty store in it. The system ends that with the process, however it
 * ends, so nothing is left to be cleared by hand.
 */
async function hold(folder: string): Promise<() => Promise<void>> {
  const taken = new Error(`another server runs on ${folder}. Stop it, or choose another folder with --data.`);
  if (held.has(folder)) throw taken;
  const claim = open({ path: join(folder, 'claim.mdb') });
  const reader = claim.useReadTransaction();
  held.add(folder);
  const release = async () => {
    reader.done();
    await claim.close();
    held.delete(folder);
  };
  claim.readerCheck();
  const pids = claim.readerList().match(/^ *\d+/gm) ?? [];
  if (pids.every((pid) => Number(pid) === process.pid)) return release;
  await release();
  throw taken;
}

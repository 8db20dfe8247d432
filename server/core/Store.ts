import { spawnSync } from 'node:child_process';
import { mkdirSync, realpathSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { open, type RootDatabase } from 'lmdb';
import { FolderLock } from './FolderLock';
import { keepPrivate } from './keepPrivate';
import { readOldWorld } from './oldWorld';
import { StoreError } from './StoreError';
import { savedWorld } from './savedWorld';
import type { Holder, Write } from './Transaction';
import type { SavedWorld } from './World';

const READ_THROUGH = fileURLToPath(new URL('./readThrough.mjs', import.meta.url));

const MIGRATED_SUFFIX = '.taken-over';
/** Free space required on the disk: more than a new world takes. */
const NEEDED_BYTES = 4_000_000;
/** After a failed write, no write of that size or larger is tried for this long. */
const PAUSE_MS = 2000;

/** The database with the saved world. Only one server at a time can open it. A damaged file is not changed. */
export class Store {
  private lastFailure?: { size: number; error: StoreError; until: number };

  private constructor(
    private readonly db: RootDatabase<string, string>,
    private readonly file: string,
    private readonly lock: FolderLock,
  ) {}

  static async open(folder: string): Promise<{ store: Store; saved: SavedWorld }> {
    mkdirSync(folder, { recursive: true });
    const file = join(folder, 'world.mdb');
    const old = join(folder, 'world.json');
    const parts = [file, `${file}-lock`, join(folder, 'claim.mdb-lock')];
    if (!parts.every(sizeOf)) checkFreeSpace(folder);
    const lock = await FolderLock.acquire(realpathSync(folder));
    let store: Store | undefined;
    try {
      // An empty file without `hadWorld` is left over from a first start that was interrupted.
      if (sizeOf(file) === 0 && !lock.hadWorld) rmSync(file);
      store = wrapReadError(file, () => {
        checkReadable(file);
        // Without `overlappingSync`, a write has reached the disk when it returns.
        const db = open<string, string>({ path: file, encoding: 'string', overlappingSync: false });
        return new Store(db, file, lock);
      });
      lock.markWorldCreated();
      for (const each of [file, old, `${old}${MIGRATED_SUFFIX}`]) keepPrivate(each);
      store.importJson(old);
      return { store, saved: store.read() };
    } catch (error) {
      await (store ? store.close() : lock.release());
      throw error;
    }
  }

  /** Writes all changes to the disk, or none. */
  write(writes: readonly Write[]): void {
    const size = writes.reduce((sum, { text = '' }) => sum + text.length, 0);
    const { lastFailure } = this;
    // Does not try again yet, because LMDB logs each failed write, and its log would fill the disk again.
    if (lastFailure && size >= lastFailure.size && Date.now() < lastFailure.until) throw lastFailure.error;
    try {
      this.db.transactionSync(() => {
        for (const { path, text } of writes) {
          if (text === undefined) this.db.removeSync(JSON.stringify(path));
          else this.db.putSync(JSON.stringify(path), text);
        }
      });
    } catch (cause) {
      const { code, message } = cause as NodeJS.ErrnoException;
      // An error without a code does not come from the disk, so other writes must not pause.
      if (code === undefined) throw cause;
      const error = new StoreError(`${this.file} cannot be written: ${message}`);
      this.lastFailure = { size, error, until: Date.now() + PAUSE_MS };
      throw error;
    }
  }

  async close(): Promise<void> {
    await this.db.close();
    await this.lock.release();
  }

  private read(): SavedWorld {
    return wrapReadError(this.file, () => savedWorld(this.db.getRange()));
  }

  /** Migration: imports the `world.json` of earlier versions, then renames that file. */
  private importJson(file: string): void {
    if (this.db.getKeysCount({ limit: 1 }) > 0) return;
    const old = wrapReadError(file, () => readOldWorld(file));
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
    renameSync(file, `${file}${MIGRATED_SUFFIX}`);
  }
}

function wrapReadError<Result>(file: string, read: () => Result): Result {
  try {
    return read();
  } catch (error) {
    throw new Error(`${file} cannot be read, and is left as it is: ${(error as Error).message}`);
  }
}

const sizeOf = (file: string) => statSync(file, { throwIfNoEntry: false })?.size;

function checkReadable(file: string): void {
  const size = sizeOf(file);
  if (size === undefined) return;
  if (size === 0) throw new Error('it is empty');
  const { status, stdout } = spawnSync(process.execPath, [READ_THROUGH, file], { encoding: 'utf8' });
  if (status !== 0) throw new Error(stdout.trim() || 'it is damaged or cut short');
}

/** Throws if no world can be saved in the folder. On a full disk, LMDB would crash the process while it creates one. */
function checkFreeSpace(folder: string): void {
  const file = join(folder, 'room');
  try {
    writeFileSync(file, Buffer.alloc(NEEDED_BYTES));
  } catch (error) {
    throw new Error(`no world can be saved in ${folder}: ${(error as Error).message}`);
  } finally {
    rmSync(file, { force: true });
  }
}

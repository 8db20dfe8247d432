import { existsSync, realpathSync } from 'node:fs';
import { join } from 'node:path';
import { open, type RootDatabase } from 'lmdb';

/**
 * Folders locked by this process. The database lists only the ids of the processes that use it, so it does not show a
 * second server in the same process.
 */
const lockedHere = new Set<string>();

const FILE = 'claim.mdb';
const WORLD = 'world';

/**
 * Locks a folder for one server by keeping a read transaction open on a small database in it. The lock ends with the
 * process, even after a crash, so nobody has to delete a stale lock file.
 */
export class FolderLock {
  private constructor(
    private readonly folder: string,
    private readonly db: RootDatabase<boolean, string>,
    private readonly reader: { done(): void },
  ) {}

  static async acquire(folder: string): Promise<FolderLock> {
    const inUse = new Error(
      `another server runs on ${folder}. Stop it, or choose another folder with --data.`,
    );
    if (lockedHere.has(folder)) throw inUse;
    const db = openFile(join(folder, FILE));
    const lock = new FolderLock(folder, db, db.useReadTransaction());
    lockedHere.add(folder);
    db.readerCheck();
    const pids = db.readerList().match(/^ *\d+/gm) ?? [];
    if (pids.every((pid) => Number(pid) === process.pid)) return lock;
    await lock.release();
    throw inUse;
  }

  /**
   * Throws if another server uses the folder. Called early in the start, because the next step, building the pages,
   * takes a while.
   */
  static async check(folder: string): Promise<void> {
    if (existsSync(join(folder, FILE))) await (await FolderLock.acquire(realpathSync(folder))).release();
  }

  /** Whether a world was ever created in the folder. */
  get hadWorld(): boolean {
    return this.db.get(WORLD) === true;
  }

  markWorldCreated(): void {
    if (this.hadWorld) return;
    try {
      this.db.putSync(WORLD, true);
    } catch {
      // Ignores the error, because the server can still read the world on a full disk. The next start calls
      // `markWorldCreated` again.
    }
  }

  async release(): Promise<void> {
    this.reader.done();
    await this.db.close();
    lockedHere.delete(this.folder);
  }
}

function openFile(path: string): RootDatabase<boolean, string> {
  try {
    return open({ path, overlappingSync: false });
  } catch (error) {
    // LMDB's message does not name the file, for example when another user owns it.
    throw new Error(`${path} cannot be opened: ${(error as Error).message}`);
  }
}

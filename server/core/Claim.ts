import { existsSync, realpathSync } from 'node:fs';
import { join } from 'node:path';
import { open, type RootDatabase } from 'lmdb';

/** The folders that servers of this process hold. */
const held = new Set<string>();

const FILE = 'claim.mdb';
const WORLD = 'world';

/**
 * Holds a folder for one server by staying a reader of a small store in it. The system ends that with the process,
 * however it ends, so nothing is left to be cleared by hand.
 */
export class Claim {
  private constructor(
    private readonly folder: string,
    private readonly db: RootDatabase<boolean, string>,
    private readonly reader: { done(): void },
  ) {}

  static async on(folder: string): Promise<Claim> {
    const taken = new Error(
      `another server runs on ${folder}. Stop it, or choose another folder with --data.`,
    );
    if (held.has(folder)) throw taken;
    const db = open<boolean, string>({ path: join(folder, FILE), overlappingSync: false });
    const claim = new Claim(folder, db, db.useReadTransaction());
    held.add(folder);
    db.readerCheck();
    const pids = db.readerList().match(/^ *\d+/gm) ?? [];
    if (pids.every((pid) => Number(pid) === process.pid)) return claim;
    await claim.release();
    throw taken;
  }

  /** Says early whether another server runs on the folder, before anything is made ready for this one. */
  static async check(folder: string): Promise<void> {
    if (existsSync(join(folder, FILE))) await (await Claim.on(realpathSync(folder))).release();
  }

  /** Whether a world was ever begun in the folder. */
  get hadWorld(): boolean {
    return this.db.get(WORLD) === true;
  }

  noteWorld(): void {
    if (this.hadWorld) return;
    try {
      this.db.putSync(WORLD, true);
    } catch {
      // On a full disk a world can still be looked at, and the next start notes it.
    }
  }

  async release(): Promise<void> {
    this.reader.done();
    await this.db.close();
    held.delete(this.folder);
  }
}

import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';

/** The least that a file takes of a disk. */
const BLOCK = 4096;
/** The folder is measured whenever a process has added this share of its room. */
const CHECK_SHARE = 0.02;

/** Pictures or sounds in a folder that several processes share. When it is full, those unused for longest go. */
export class DiskCache {
  /** Bytes since the folder was measured, which a new process has never done. */
  private added = Number.POSITIVE_INFINITY;

  constructor(
    private readonly folder: string,
    private readonly mostBytes: number,
  ) {
    try {
      mkdirSync(folder, { recursive: true });
    } catch {
      // Where nothing can be kept, everything is made each time.
    }
  }

  async get(name: string, make: () => Buffer | Promise<Buffer>): Promise<Buffer> {
    const kept = this.find(name);
    if (kept) return kept;
    const content = await make();
    this.keep(name, content);
    return content;
  }

  find(name: string): Buffer | null {
    const file = join(this.folder, name);
    try {
      utimesSync(file, new Date(), new Date());
      const content = readFileSync(file);
      // When the power fails, a file may be left without what was written.
      return content.length > 0 ? content : null;
    } catch {
      return null;
    }
  }

  keep(name: string, content: Buffer): void {
    if (!existsSync(this.folder)) return;
    const file = join(this.folder, name);
    const draft = `${file}.${process.pid}`;
    try {
      writeFileSync(draft, content);
      renameSync(draft, file);
      this.added += Math.max(content.length, BLOCK);
      if (this.added >= this.mostBytes * CHECK_SHARE) this.trim();
    } catch {
      // On a full disk everything is made each time, too.
      rmSync(draft, { force: true });
    }
  }

  private trim(): void {
    this.added = 0;
    const files = readdirSync(this.folder).map((name) => {
      const file = join(this.folder, name);
      const { size = 0, mtimeMs = 0 } = statSync(file, { throwIfNoEntry: false }) ?? {};
      return { file, size: Math.max(size, BLOCK), mtimeMs };
    });
    let room = this.mostBytes;
    for (const { file, size } of files.sort((a, b) => b.mtimeMs - a.mtimeMs)) {
      room -= size;
      if (room < 0) rmSync(file, { force: true });
    }
  }
}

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

/** Smallest space that a file takes on the disk, in bytes. */
const BLOCK = 4096;
/** A process measures the folder again each time it has added this share of the limit. */
const CHECK_SHARE = 0.02;

/**
 * Cache of generated files, in a folder that several processes share. When it is full, the least recently used files
 * are deleted.
 */
export class DiskCache {
  /**
   * Bytes that this process has added since it measured the folder. The first file of a process causes a measurement.
   */
  private added = Number.POSITIVE_INFINITY;

  constructor(
    private readonly folder: string,
    private readonly mostBytes: number,
  ) {
    try {
      mkdirSync(folder, { recursive: true });
    } catch {
      // If the folder cannot be created, nothing is cached.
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
      // After a power failure, a file can be empty.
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
      // If the disk is full, the file is not cached.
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

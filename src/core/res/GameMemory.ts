import { HashMap } from '#core/util/HashMap';
import { clearFile, pictureMemory } from '#engine/loader';
import { timer } from '#engine/timer';

/**
 * Frees the memory of files some time after their path was passed to `add`, but only if all pictures together take much
 * memory. Not in use: `freeUnusedTextures` in `engine/loader.ts` frees pictures when a full-screen module or a battle
 * closes.
 */
export class GameMemory {
  /** The time at which each path was added, in milliseconds. */
  private readonly _resMap = new HashMap<number>();
  private readonly _interval = 10000;
  private readonly _removeT = 50000;

  /** `_removeM` is a limit in megabytes. While pictures take less memory, no files are freed. */
  constructor(private readonly _removeM = 0) {}

  open(): void {
    console.log('启动内存管理~');
    timer.loop(this._interval, this, this.check);
  }

  close(): void {
    console.log('关闭内存管理~');
    timer.clear(this, this.check);
  }

  add(path: string): void {
    this._resMap.add(path, Date.now());
  }

  remove(path: string): void {
    this._resMap.remove(path);
  }

  check(): void {
    if (pictureMemory() / 1024 / 1024 < this._removeM) return;
    for (const [path, time] of this._resMap.toArray()) {
      if (Date.now() - time <= this._removeT) continue;
      this.remove(path);
      clearFile(path);
    }
  }
}

import { onCleanup } from '#core/base/lifetime';

/** Something that is away as long as anyone holds it, however their times overlap. A screen lets go by closing. */
export class Hold {
  private readonly holders = new Set<unknown>();

  constructor(private change: (held: boolean) => void = () => {}) {}

  get held(): boolean {
    return this.holders.size > 0;
  }

  take(holder: unknown): void {
    if (this.holders.has(holder)) return;
    this.holders.add(holder);
    onCleanup(holder, this, () => this.release(holder));
    if (this.holders.size === 1) this.change(true);
  }

  release(holder: unknown): void {
    if (this.holders.delete(holder) && !this.held) this.change(false);
  }

  /** Names what happens when the first takes hold and when the last lets go; told at once when it is held. */
  connect(change: (held: boolean) => void): void {
    this.change = change;
    if (this.held) change(true);
  }
}

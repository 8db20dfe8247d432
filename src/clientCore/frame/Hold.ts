import { onCleanup } from '#core/base/lifetime';

/**
 * State that several owners can turn on, for example to hide a layer. `take` turns the state on. It stays on until
 * every owner that has called `take` has called `release` or has been closed.
 */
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

  /** Sets the function that runs when the state turns on or off. Runs it at once if the state is on. */
  connect(change: (held: boolean) => void): void {
    this.change = change;
    if (this.held) change(true);
  }
}

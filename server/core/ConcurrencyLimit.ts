/**
 * Limits how many expensive jobs run at once. Network addresses take turns, and at each address those who ask (`who`),
 * so that a crowd does not block the others.
 */
export class ConcurrencyLimit {
  /** By network address, then by who asks. */
  private readonly waiting = new Map<string, Map<string, (() => void)[]>>();
  private running = 0;

  constructor(
    private readonly mostRunning: number,
    private readonly mostWaiting: number,
  ) {}

  /** Whether this client has so many jobs waiting that it should try again later. */
  areManyWaiting(place: string, who = place): boolean {
    const own = this.waiting.get(place)?.get(who) ?? [];
    return own.length >= this.mostWaiting;
  }

  async run<Result>(place: string, work: () => Promise<Result>, who = place): Promise<Result> {
    if (this.running < this.mostRunning) this.running++;
    else await new Promise<void>((start) => this.queue(place, who, start));
    try {
      return await work();
    } finally {
      if (this.waiting.size > 0) this.startNext();
      else this.running--;
    }
  }

  private queue(place: string, who: string, start: () => void): void {
    const there = this.waiting.get(place) ?? new Map<string, (() => void)[]>();
    this.waiting.set(place, there.set(who, [...(there.get(who) ?? []), start]));
  }

  private startNext(): void {
    const [[place, there]] = this.waiting;
    const [[who, [start, ...others]]] = there;
    this.waiting.delete(place);
    there.delete(who);
    if (others.length > 0) there.set(who, others);
    if (there.size > 0) this.waiting.set(place, there);
    start();
  }
}

/**
 * Limits how many expensive jobs run at once. Network addresses take turns, and so do the clients (`who`) at each
 * address. So an address or client with many jobs does not block the others.
 */
export class ConcurrencyLimit {
  /** Waiting jobs by network address, then by client. */
  private readonly waiting = new Map<string, Map<string, (() => void)[]>>();
  private running = 0;

  constructor(
    private readonly mostRunning: number,
    private readonly mostWaiting: number,
  ) {}

  /** Whether this client has so many jobs waiting that it should try again later. */
  areManyWaiting(address: string, who = address): boolean {
    const own = this.waiting.get(address)?.get(who) ?? [];
    return own.length >= this.mostWaiting;
  }

  async run<Result>(address: string, work: () => Promise<Result>, who = address): Promise<Result> {
    if (this.running < this.mostRunning) this.running++;
    else await new Promise<void>((start) => this.queue(address, who, start));
    try {
      return await work();
    } finally {
      if (this.waiting.size > 0) this.startNext();
      else this.running--;
    }
  }

  private queue(address: string, who: string, start: () => void): void {
    const atAddress = this.waiting.get(address) ?? new Map<string, (() => void)[]>();
    this.waiting.set(address, atAddress.set(who, [...(atAddress.get(who) ?? []), start]));
  }

  private startNext(): void {
    const [[address, atAddress]] = this.waiting;
    const [[who, [start, ...others]]] = atAddress;
    this.waiting.delete(address);
    atAddress.delete(who);
    if (others.length > 0) atAddress.set(who, others);
    if (atAddress.size > 0) this.waiting.set(address, atAddress);
    start();
  }
}

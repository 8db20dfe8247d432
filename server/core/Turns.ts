/**
 * Lets little run at once of what is dear. The places that it is asked for from take turns, and at each of them all whom
 * the caller tells apart: a crowd makes nobody else wait.
 */
export class Turns {
  /** By place, and there by who asks. */
  private readonly waiting = new Map<string, Map<string, (() => void)[]>>();
  private running = 0;

  constructor(
    private readonly mostRunning: number,
    private readonly mostWaiting: number,
  ) {}

  /** Whether so many of the same wait there already that one more had better come again. */
  areManyWaiting(place: string, who = place): boolean {
    const own = this.waiting.get(place)?.get(who) ?? [];
    return own.length >= this.mostWaiting;
  }

  async take<Result>(place: string, work: () => Promise<Result>, who = place): Promise<Result> {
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

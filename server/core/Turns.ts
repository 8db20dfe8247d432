/**
 * Lets little run at once of what is dear. The places that it is asked for from take turns: a crowd from one of them
 * makes nobody else wait.
 */
export class Turns {
  private readonly waiting = new Map<string, (() => void)[]>();
  private running = 0;

  constructor(
    private readonly mostRunning: number,
    private readonly mostWaiting: number,
  ) {}

  /** Whether so many wait already that one more from there had better come again. */
  areManyWaiting(place: string): boolean {
    const count = [...this.waiting.values()].reduce((sum, { length }) => sum + length, 0);
    return count >= (this.waiting.has(place) ? this.mostWaiting : 2 * this.mostWaiting);
  }

  async take<Result>(place: string, work: () => Promise<Result>): Promise<Result> {
    if (this.running < this.mostRunning) this.running++;
    else await new Promise<void>((start) => this.queue(place, start));
    try {
      return await work();
    } finally {
      if (this.waiting.size > 0) this.startNext();
      else this.running--;
    }
  }

  private queue(place: string, start: () => void): void {
    if (!this.waiting.has(place)) this.waiting.set(place, []);
    this.waiting.get(place)!.push(start);
  }

  private startNext(): void {
    const [[place, starts]] = this.waiting;
    this.waiting.delete(place);
    starts.shift()!();
    if (starts.length > 0) this.waiting.set(place, starts);
  }
}

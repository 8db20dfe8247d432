import { Noise } from './Noise';

/** After so many milliseconds half of what a client has had of the server's time counts no more. */
const HALF_FORGOTTEN_MS = 1000;

/** What one client has asked for and waits for, in its order. */
export class Lane {
  /** The one whose turn it is. */
  static current?: Lane;

  readonly waiting: (() => void)[] = [];
  /** What others hear of a player's deeds. While there is too much of it, nothing is done. */
  noise?: Noise;
  /** How many notices others get of what is being done. */
  told = 0;
  private had = 0;
  private servedAt = 0;

  get restsUntil(): number {
    return this.noise?.end ?? 0;
  }

  /** How many milliseconds of the server's time it has had lately. */
  hadBy(now: number): number {
    return this.had * 2 ** ((this.servedAt - now) / HALF_FORGOTTEN_MS);
  }

  serve(): void {
    const start = performance.now();
    Lane.current = this;
    this.told = 0;
    this.waiting.shift()?.();
    if (this.told > 0) this.noise?.add(this.told);
    Lane.current = undefined;
    const end = performance.now();
    this.had = this.hadBy(end) + end - start;
    this.servedAt = end;
  }
}

/** For so long it works, and then for so many turns of the event loop it listens to whoever else comes. */
const WORK_MS = 5;
const LISTENING_TURNS = 10;

/**
 * Does what clients ask for, one piece after the other. The next is always of whoever has had least of late: however
 * much one client asks for, others wait for a piece of it and never for all. Who is alone waits for nobody.
 */
export class Lanes {
  private readonly busy = new Set<Lane>();
  private readonly noises = new Map<number, Noise>();
  private isAtWork = false;
  private alarm?: NodeJS.Timeout;

  /** It goes on when the player comes back with another lane. */
  noiseOf(uid: number): Noise {
    if (!this.noises.has(uid)) this.noises.set(uid, new Noise());
    return this.noises.get(uid)!;
  }

  add(lane: Lane, work: () => void): void {
    lane.waiting.push(work);
    this.busy.add(lane);
    if (!this.isAtWork) this.listen(1);
  }

  /** The same for work whose outcome somebody awaits. */
  take<Outcome>(lane: Lane, work: () => Outcome | Promise<Outcome>): Promise<Outcome> {
    return new Promise((resolve) => this.add(lane, () => resolve((async () => work())())));
  }

  private listen(turns: number): void {
    clearTimeout(this.alarm);
    this.isAtWork = true;
    setImmediate(() => (turns > 1 ? this.listen(turns - 1) : this.work()));
  }

  private work(): void {
    const end = performance.now() + WORK_MS;
    let lane = this.next();
    while (lane && performance.now() < end) {
      lane.serve();
      if (lane.waiting.length === 0) this.busy.delete(lane);
      lane = this.next();
    }
    if (lane) this.listen(LISTENING_TURNS);
    else this.rest();
  }

  private next(): Lane | undefined {
    const now = performance.now();
    let next: Lane | undefined;
    for (const lane of this.busy)
      if (lane.restsUntil <= now && (!next || lane.hadBy(now) < next.hadBy(now))) next = lane;
    return next;
  }

  /** Until somebody asks for more, or the first of those who rest goes on. */
  private rest(): void {
    this.isAtWork = false;
    if (this.busy.size === 0) return;
    const first = Math.min(...[...this.busy].map(({ restsUntil }) => restsUntil));
    this.alarm = setTimeout(() => this.listen(1), first - performance.now() + 1).unref();
  }
}

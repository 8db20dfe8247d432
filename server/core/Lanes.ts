import { Noise } from './Noise';

/** After so long half of what a client has had of the server counts no more. */
const HALF_FORGOTTEN_MS = 10_000;
/** So many milliseconds are nothing: those who ask little go in the order in which they come. */
const NOTHING_MS = 50;

/** A busy machine or disk makes any work last long, so what the processor did for it counts. */
function processorMs(): number {
  const { user, system } = process.cpuUsage();
  return (user + system) / 1000;
}

/** Gives true when more of it is to be done at the next turn. */
type Work = () => unknown;

/** What one client has asked for and waits for, in its order. */
export class Lane {
  /** The one whose turn it is. */
  static current?: Lane;

  readonly waiting: Work[] = [];
  /** What others hear of a player's deeds. While there is too much of it, nothing is done. */
  noise?: Noise;
  /** How many notices others get of what is being done. */
  told = 0;
  private had = 0;
  private servedAt = 0;

  get restsUntil(): number {
    return this.noise?.end ?? 0;
  }

  /** How many milliseconds of the processor it has had lately. */
  hadBy(now: number): number {
    return this.had * 2 ** ((this.servedAt - now) / HALF_FORGOTTEN_MS);
  }

  serve(): void {
    const start = processorMs();
    Lane.current = this;
    this.told = 0;
    const work = this.waiting.shift();
    if (work?.() === true) this.waiting.unshift(work);
    if (this.told > 0) this.noise?.add(this.told);
    Lane.current = undefined;
    const now = performance.now();
    this.had = this.hadBy(now) + processorMs() - start;
    this.servedAt = now;
  }
}

/** For so long it works before the server listens to whoever else comes. */
const WORK_MS = 5;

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

  add(lane: Lane, work: Work): void {
    lane.waiting.push(work);
    this.busy.add(lane);
    if (!this.isAtWork) this.goOn();
  }

  /** The same for work whose outcome somebody awaits. */
  take<Outcome>(lane: Lane, work: () => Outcome | Promise<Outcome>): Promise<Outcome> {
    return new Promise((resolve) => this.add(lane, () => resolve((async () => work())())));
  }

  private goOn(): void {
    clearTimeout(this.alarm);
    this.isAtWork = true;
    setImmediate(() => this.work());
  }

  private work(): void {
    const end = performance.now() + WORK_MS;
    let lane = this.next();
    while (lane && performance.now() < end) {
      lane.serve();
      if (lane.waiting.length === 0) this.busy.delete(lane);
      lane = this.next();
    }
    if (lane) this.goOn();
    else this.rest();
  }

  private next(): Lane | undefined {
    const now = performance.now();
    let next: Lane | undefined;
    let least = Number.POSITIVE_INFINITY;
    for (const lane of this.busy) {
      const had = Math.max(NOTHING_MS, lane.hadBy(now));
      if (lane.restsUntil > now || had >= least) continue;
      next = lane;
      least = had;
    }
    return next;
  }

  /** Until somebody asks for more, or the first of those who rest goes on. */
  private rest(): void {
    this.isAtWork = false;
    if (this.busy.size === 0) return;
    const first = Math.min(...[...this.busy].map(({ restsUntil }) => restsUntil));
    this.alarm = setTimeout(() => this.goOn(), first - performance.now() + 1).unref();
  }
}

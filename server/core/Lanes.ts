import { Noise } from './Noise';

/** Gives true when more of it is to be done at the next turn. */
type Work = () => unknown;

/** What a player gets of the server, through whichever sockets. */
export class Share {
  /** How many milliseconds of its time. None are saved up: whoever asked for nothing has had as much as the others. */
  had = 0;

  /** While others hear too much of the player's deeds, nothing is done. */
  constructor(readonly noise?: Noise) {}
}

/** What one client has asked for and waits for, in its order. */
export class Lane {
  /** The one whose turn it is. */
  static current?: Lane;

  readonly waiting: Work[] = [];
  /** How many notices others get of what is being done. */
  told = 0;

  constructor(public share = new Share()) {}

  get restsUntil(): number {
    return this.share.noise?.end ?? 0;
  }
}

/** For so long it works before the server listens to whoever else comes. */
const WORK_MS = 5;

/**
 * Does what clients ask for, one piece after the other. The next is always of whoever has had least: however much
 * one client asks for, others wait for a piece of it and never for all. Who is alone waits for nobody.
 */
export class Lanes {
  private readonly busy = new Set<Lane>();
  private readonly players = new Map<number, Share>();
  /** Of all who have not entered. With one each, whoever comes again and again would always go first. */
  private readonly strangers = new Share();
  /** What the last to be served had had before: of all who asked, the least. */
  private least = 0;
  private isAtWork = false;
  private alarm?: NodeJS.Timeout;

  shareOf(uid: number): Share {
    if (!uid) return this.strangers;
    if (!this.players.has(uid)) this.players.set(uid, new Share(new Noise()));
    return this.players.get(uid)!;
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
      this.serve(lane);
      lane = this.next();
    }
    if (lane) this.goOn();
    else this.rest();
  }

  private next(): Lane | undefined {
    const now = performance.now();
    let next: Lane | undefined;
    for (const lane of this.busy)
      if ((!next || lane.share.had < next.share.had) && lane.restsUntil <= now) next = lane;
    return next;
  }

  private serve(lane: Lane): void {
    // Whoever enters or leaves by this has another one afterwards.
    const { share } = lane;
    const start = performance.now();
    Lane.current = lane;
    lane.told = 0;
    const work = lane.waiting.shift();
    if (work?.() === true) lane.waiting.unshift(work);
    Lane.current = undefined;
    if (lane.told > 0) share.noise?.add(lane.told);
    this.least = Math.max(this.least, share.had);
    share.had = this.least + performance.now() - start;
    // Those who share take turns.
    this.busy.delete(lane);
    if (lane.waiting.length > 0) this.busy.add(lane);
  }

  /** Until somebody asks for more, or the first of those who rest goes on. */
  private rest(): void {
    this.isAtWork = false;
    if (this.busy.size === 0) return;
    const first = Math.min(...[...this.busy].map(({ restsUntil }) => restsUntil));
    this.alarm = setTimeout(() => this.goOn(), first - performance.now() + 1).unref();
  }
}

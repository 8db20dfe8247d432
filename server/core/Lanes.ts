import { report } from '../../base/report';
import { Noise } from './Noise';

/** Hears as whom it is done: the lane's player, or 0. */
type Work = (uid: number) => unknown;

/** For so long it works before the server listens to whoever else comes, and lets in one of them. */
const WORK_MS = 1;
/**
 * No request counts more. What takes longer is often the machine's doing, and beside a crowd of greedy clients whoever
 * is charged for it would wait until each of them has had as much.
 */
const MOST_COUNTED_MS = 2;
/** Half of what somebody has had counts no more after so long. */
const HALF_LIFE_MS = 2000;
/** For so long after entering, clients ask for much. */
const NEW_MS = 5000;
/** Whoever comes back sooner is not new again: else a crowd that comes and goes would keep all newcomers waiting. */
const AWAY_MS = 60_000;

/** Kinds take turns, so that no crowd of one keeps the others out. */
class Kind {
  lastTurn = 0;
}

/** What a player gets of the server, or all who have not entered, or all who ask over HTTP. */
class Share {
  /**
   * Which power of two tells how much of the server's time it has had lately. That fades for all alike, so it changes
   * nothing about who has had least, and is worked out only when there is more.
   */
  had = Number.NEGATIVE_INFINITY;
  newUntil = Number.NEGATIVE_INFINITY;
  /** Those who share take turns. */
  readonly busy = new Set<Lane>();

  /** While others hear too much of the player's deeds, nothing is done. */
  constructor(
    public kind: Kind,
    readonly noise?: Noise,
  ) {}

  get restsUntil(): number {
    return this.noise?.end ?? 0;
  }

  isBefore(other: Share): boolean {
    return this.kind === other.kind ? this.had < other.had : this.kind.lastTurn < other.kind.lastTurn;
  }

  count(ms: number): void {
    const now = performance.now() / HALF_LIFE_MS;
    this.had = now + Math.log2(2 ** (this.had - now) + ms);
  }
}

/** What somebody has asked for and waits for, in its order. */
export class Lane {
  /** The one whose turn it is. */
  static current?: Lane;

  readonly waiting: { work: Work; size: number }[] = [];
  /** How much room all of that takes. */
  size = 0;
  /** Comes when nothing waits any more. */
  last?: Work;
  /** How many notices others get of what is being done. */
  told = 0;

  constructor(
    readonly share: Share,
    readonly uid = 0,
  ) {}

  get isBusy(): boolean {
    return this.waiting.length > 0 || this.last !== undefined;
  }

  /** Takes out all that waits. */
  clear() {
    this.size = 0;
    return this.waiting.splice(0);
  }

  takeNext(): Work | undefined {
    const next = this.waiting.shift();
    this.size -= next?.size ?? 0;
    if (next) return next.work;
    const { last } = this;
    this.last = undefined;
    return last;
  }
}

/**
 * A fair queue: does what clients ask for, one piece after the other. The next is always of whoever has had least: however
 * much one client asks for, others wait for a piece of it and never for all. Who is alone waits for nobody.
 */
export class Lanes {
  private readonly busy = new Set<Share>();
  private readonly players = new Kind();
  private readonly newcomers = new Kind();
  private readonly byUid = new Map<number, Lane>();
  /** With one each, whoever comes again and again would always go first. */
  private readonly strangers = new Share(new Kind());
  /** For all that is asked over HTTP: it takes no account to ask there, over many connections. */
  readonly services = new Lane(new Share(new Kind()));
  private turns = 0;
  private willWork = false;
  private alarm?: NodeJS.Timeout;

  /** A player has one, whichever sockets bring what is asked for. */
  ofPlayer(uid: number): Lane {
    if (!this.byUid.has(uid)) this.byUid.set(uid, new Lane(new Share(this.players, new Noise()), uid));
    return this.byUid.get(uid)!;
  }

  newForStranger(): Lane {
    return new Lane(this.strangers);
  }

  add(lane: Lane, work: Work, size = 0): void {
    lane.waiting.push({ work, size });
    lane.size += size;
    this.awaken(lane);
  }

  /** Does it behind all that waits, in place of what was to come last before: some come and go without end. */
  end(lane: Lane, work: Work): void {
    lane.last = work;
    this.awaken(lane);
  }

  /** The same for work whose outcome somebody awaits. */
  take<Outcome>(lane: Lane, work: () => Outcome | Promise<Outcome>): Promise<Outcome> {
    return new Promise((resolve) => this.add(lane, () => resolve((async () => work())())));
  }

  /** What waits with a stranger waits with the player from now on, behind what is there. */
  letIn(stranger: Lane, player: Lane): void {
    const { share } = player;
    const now = performance.now();
    if (now > share.newUntil + AWAY_MS) {
      share.kind = this.newcomers;
      share.newUntil = now + NEW_MS;
    }
    for (const { work, size } of stranger.clear()) this.add(player, work, size);
  }

  /** What still waits is not done any more. */
  stop(): void {
    this.busy.clear();
    clearTimeout(this.alarm);
  }

  private awaken(lane: Lane): void {
    lane.share.busy.add(lane);
    this.busy.add(lane.share);
    this.goOn();
  }

  private goOn(): void {
    if (!this.willWork) setImmediate(() => this.work());
    this.willWork = true;
  }

  private work(): void {
    // First of all: whatever fails here, the next who asks has it go on.
    this.willWork = false;
    clearTimeout(this.alarm);
    const end = performance.now() + WORK_MS;
    let share = this.next();
    while (share && performance.now() < end) {
      this.serve(share);
      share = this.next();
    }
    if (share) this.goOn();
    else this.rest();
  }

  private next(): Share | undefined {
    const now = performance.now();
    let next: Share | undefined;
    for (const share of this.busy)
      if ((!next || share.isBefore(next)) && share.restsUntil <= now) next = share;
    return next;
  }

  private serve(share: Share): void {
    const [lane] = share.busy;
    const start = performance.now();
    this.doNext(lane);
    const took = Math.min(performance.now() - start, MOST_COUNTED_MS);
    if (lane.told > 0) share.noise?.add(lane.told);
    share.busy.delete(lane);
    if (lane.isBusy) share.busy.add(lane);
    this.busy.delete(share);
    // Else nobody has waited for it.
    if (this.busy.size > 0) share.count(took);
    if (share.busy.size > 0) this.busy.add(share);
    share.kind.lastTurn = ++this.turns;
    if (share.kind === this.newcomers && share.newUntil <= start) share.kind = this.players;
  }

  private doNext(lane: Lane): void {
    const work = lane.takeNext();
    lane.told = 0;
    Lane.current = lane;
    try {
      work?.(lane.uid);
    } catch (error) {
      // Nobody else's work is lost by it.
      report('a client', error);
    } finally {
      Lane.current = undefined;
    }
  }

  /** Until somebody asks for more, or the first of those who rest goes on. */
  private rest(): void {
    if (this.busy.size === 0) return;
    const first = Math.min(...[...this.busy].map(({ restsUntil }) => restsUntil));
    this.alarm = setTimeout(() => this.goOn(), first - performance.now() + 1).unref();
  }
}

import { report } from '../../base/report';
import { Noise } from './Noise';

/** Hears as whom it is done: the lane's player, or 0. */
type Work = (uid: number) => unknown;

/** What a player gets of the server, or all who have not entered, or all who ask over HTTP. */
class Share {
  /** How many milliseconds of its time. None are saved up: whoever asked for nothing has had as much as the others. */
  had = 0;
  /** Those who share take turns. */
  readonly busy = new Set<Lane>();

  /** While others hear too much of the player's deeds, nothing is done. */
  constructor(readonly noise?: Noise) {}

  get isPlayers(): boolean {
    return this.noise !== undefined;
  }

  get restsUntil(): number {
    return this.noise?.end ?? 0;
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
    readonly share = new Share(),
    readonly uid = 0,
  ) {}

  get isBusy(): boolean {
    return this.waiting.length > 0 || this.last !== undefined;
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

/** For so long it works before the server listens to whoever else comes, and lets in one of them. */
const WORK_MS = 1;
/**
 * No request counts more. What takes longer is often the machine's doing, and beside a crowd of greedy clients whoever
 * is charged for it would wait until each of them has had as much.
 */
const MOST_COUNTED_MS = 2;

/**
 * Does what clients ask for, one piece after the other. The next is always of whoever has had least: however much
 * one client asks for, others wait for a piece of it and never for all. Who is alone waits for nobody.
 */
export class Lanes {
  private readonly busy = new Set<Share>();
  private readonly players = new Map<number, Lane>();
  /** With one each, whoever comes again and again would always go first. */
  private readonly strangers = new Share();
  /** What the last to be served had had before: of all players who asked, and of all others, the least. */
  private readonly least = { players: 0, others: 0 };
  private wasPlayers = false;
  private willWork = false;
  private alarm?: NodeJS.Timeout;

  /** A player has one, whichever sockets bring what is asked for. */
  ofPlayer(uid: number): Lane {
    if (!this.players.has(uid)) this.players.set(uid, new Lane(new Share(new Noise()), uid));
    return this.players.get(uid)!;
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

  /** What waits in the one waits in the other from now on, behind what is there. */
  move(from: Lane, to: Lane): void {
    from.size = 0;
    for (const { work, size } of from.waiting.splice(0)) this.add(to, work, size);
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
      if ((!next || this.isBefore(share, next)) && share.restsUntil <= now) next = share;
    return next;
  }

  /** Players and all others take turns, so that some greedy players keep nobody from entering. */
  private isBefore(one: Share, other: Share): boolean {
    return one.isPlayers === other.isPlayers ? one.had < other.had : one.isPlayers !== this.wasPlayers;
  }

  private serve(share: Share): void {
    const [lane] = share.busy;
    const start = performance.now();
    this.doNext(lane);
    if (lane.told > 0) share.noise?.add(lane.told);
    const kind = share.isPlayers ? 'players' : 'others';
    this.least[kind] = Math.max(this.least[kind], share.had);
    share.had = this.least[kind] + Math.min(performance.now() - start, MOST_COUNTED_MS);
    this.wasPlayers = share.isPlayers;
    share.busy.delete(lane);
    if (lane.isBusy) share.busy.add(lane);
    // Those who have had the same take turns, too.
    this.busy.delete(share);
    if (share.busy.size > 0) this.busy.add(share);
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

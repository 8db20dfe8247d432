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
/** Whoever asks for little is ahead of the others by so much, and need not wait for each of them. */
const MOST_SAVED_MS = 10;
/** About what a client asks for until its player sees the garden. */
const START_MS = 20;

/** They take turns with all other kinds, so that no crowd of one keeps the others out. */
class Kind {
  readonly busy = new Set<Share>();
  /** What the last to be served had had before: of all who asked, the least. */
  private least = 0;

  /** The one who has had least. */
  next(): Share | undefined {
    const now = performance.now();
    let next: Share | undefined;
    for (const share of this.busy)
      if ((!next || share.had < next.had) && share.restsUntil <= now) next = share;
    return next;
  }

  /** Enters what it has had in its turn. */
  count(share: Share, ms: number): void {
    this.least = Math.max(this.least, share.had);
    share.had = Math.max(share.had, this.least - MOST_SAVED_MS) + ms;
    this.busy.delete(share);
    // Those who have had the same take turns, too.
    if (share.busy.size > 0) this.busy.add(share);
    // Nobody has waited for it, so all may save up anew.
    if (this.busy.size === 0) this.least += MOST_SAVED_MS;
  }

  /** Whoever joins them comes behind those who have asked for little, and before the greedy. */
  take(share: Share): void {
    if (share.kind.busy.delete(share)) this.busy.add(share);
    share.kind = this;
    share.had = this.least - MOST_SAVED_MS / 2;
  }
}

/** What a player gets of the server, or all who have not entered, or all who ask over HTTP. */
class Share {
  /** How many milliseconds of its time. */
  had = 0;
  /** Whoever has just entered is new for so many of them. */
  newFor = 0;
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
 * Does what clients ask for, one piece after the other. The next is always of whoever has had least: however much
 * one client asks for, others wait for a piece of it and never for all. Who is alone waits for nobody.
 */
export class Lanes {
  private readonly players = new Kind();
  /** They have just entered, and ask for much at once. */
  private readonly newcomers = new Kind();
  private readonly others = new Kind();
  /** The one whose turn is next stands first. */
  private readonly kinds = new Set([this.players, this.newcomers, this.others]);
  private readonly byUid = new Map<number, Lane>();
  /** With one each, whoever comes again and again would always go first. */
  private readonly strangers = new Share(this.others);
  /** For all that is asked over HTTP: it takes no account to ask there, over many connections. */
  readonly services = new Lane(new Share(this.others));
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
    player.share.newFor = START_MS;
    this.newcomers.take(player.share);
    for (const { work, size } of stranger.clear()) this.add(player, work, size);
  }

  /** What still waits is not done any more. */
  stop(): void {
    for (const { busy } of this.kinds) busy.clear();
    clearTimeout(this.alarm);
  }

  private awaken(lane: Lane): void {
    lane.share.busy.add(lane);
    lane.share.kind.busy.add(lane.share);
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
    for (const kind of this.kinds) {
      const next = kind.next();
      if (next) return next;
    }
  }

  private serve(share: Share): void {
    const [lane] = share.busy;
    const start = performance.now();
    this.doNext(lane);
    const took = Math.min(performance.now() - start, MOST_COUNTED_MS);
    if (lane.told > 0) share.noise?.add(lane.told);
    share.busy.delete(lane);
    if (lane.isBusy) share.busy.add(lane);
    const { kind } = share;
    kind.count(share, took);
    this.kinds.delete(kind);
    this.kinds.add(kind);
    share.newFor -= took;
    if (kind === this.newcomers && share.newFor <= 0) this.players.take(share);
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
    const resting = [...this.kinds].flatMap(({ busy }) => [...busy]);
    if (resting.length === 0) return;
    const first = Math.min(...resting.map(({ restsUntil }) => restsUntil));
    this.alarm = setTimeout(() => this.goOn(), first - performance.now() + 1).unref();
  }
}

import { report } from '../../base/report';
import { RateLimit } from './RateLimit';

/** Receives the id of the queue's player, or 0. */
type Work = (uid: number) => unknown;

/** Works for this long before the event loop reads sockets again and accepts a new one. */
const WORK_MS = 1;
/**
 * A request is charged at most this. If it takes longer, the machine is often to blame, and beside many greedy clients
 * the one who is charged would wait until each of them has had as much.
 */
const MOST_COUNTED_MS = 2;
/** Used time decays: after this long, half of it counts. */
const HALF_LIFE_MS = 2000;
/** For so long after entering, clients ask for much. */
const NEW_MS = 5000;
/** A player who returns sooner is not new again: clients that keep reconnecting would block real newcomers. */
const AWAY_MS = 60_000;

/** The groups of clients take turns, so that a crowd in one does not block the others. */
class Kind {
  lastTurn = 0;
}

/** The server time of one player, of all clients without a player, or of all HTTP requests. */
class Share {
  /**
   * The server time used lately, as a base-2 logarithm with the decay included. It decays for all alike, so the order
   * stays the same, and only `count` has to update it.
   */
  had = Number.NEGATIVE_INFINITY;
  newUntil = Number.NEGATIVE_INFINITY;
  /** The queues with waiting requests, which take turns. */
  readonly busy = new Set<RequestQueue>();

  /** `noise` pauses a player whose actions send too many notices to others. */
  constructor(
    public kind: Kind,
    readonly rateLimit?: RateLimit,
  ) {}

  get restsUntil(): number {
    return this.rateLimit?.end ?? 0;
  }

  isBefore(other: Share): boolean {
    return this.kind === other.kind ? this.had < other.had : this.kind.lastTurn < other.kind.lastTurn;
  }

  count(ms: number): void {
    const now = performance.now() / HALF_LIFE_MS;
    this.had = now + Math.log2(2 ** (this.had - now) + ms);
  }
}

/** The queue of one client's requests. */
export class RequestQueue {
  /** The one whose request is being answered. */
  static current?: RequestQueue;

  readonly waiting: { work: Work; size: number }[] = [];
  /** The size of all waiting requests. */
  size = 0;
  /** Runs when the queue is empty. */
  last?: Work;
  /** How many notices the current request sends to other players. */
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
 * A fair queue: answers requests one by one, always next from the client that has used the least server time. However
 * many requests one client sends, the others wait for one of them, never for all.
 */
export class FairScheduler {
  private readonly busy = new Set<Share>();
  private readonly players = new Kind();
  private readonly newcomers = new Kind();
  private readonly byUid = new Map<number, RequestQueue>();
  /** One share for all: with a share each, a client that keeps reconnecting would always go first. */
  private readonly strangers = new Share(new Kind());
  /** One queue for all HTTP requests: they need no account, and can come over many connections. */
  readonly services = new RequestQueue(new Share(new Kind()));
  private turns = 0;
  private willWork = false;
  private alarm?: NodeJS.Timeout;

  /** A player has one queue, also after a change of sockets. */
  ofPlayer(uid: number): RequestQueue {
    if (!this.byUid.has(uid))
      this.byUid.set(uid, new RequestQueue(new Share(this.players, new RateLimit()), uid));
    return this.byUid.get(uid)!;
  }

  newForStranger(): RequestQueue {
    return new RequestQueue(this.strangers);
  }

  add(queue: RequestQueue, work: Work, size = 0): void {
    queue.waiting.push({ work, size });
    queue.size += size;
    this.awaken(queue);
  }

  /** Runs `work` after all that waits. It replaces an earlier one, as clients can reconnect without end. */
  end(queue: RequestQueue, work: Work): void {
    queue.last = work;
    this.awaken(queue);
  }

  /** Like `add`, for work whose result is awaited. */
  take<Outcome>(queue: RequestQueue, work: () => Outcome | Promise<Outcome>): Promise<Outcome> {
    return new Promise((resolve) => this.add(queue, () => resolve((async () => work())())));
  }

  /** Moves a client's waiting requests to the end of the player's queue, once the player has entered. */
  letIn(stranger: RequestQueue, player: RequestQueue): void {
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

  private awaken(queue: RequestQueue): void {
    queue.share.busy.add(queue);
    this.busy.add(queue.share);
    this.goOn();
  }

  private goOn(): void {
    if (!this.willWork) setImmediate(() => this.work());
    this.willWork = true;
  }

  private work(): void {
    // Reset first: after an error below, the next request must start the work again.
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
    const [queue] = share.busy;
    const start = performance.now();
    this.doNext(queue);
    const took = Math.min(performance.now() - start, MOST_COUNTED_MS);
    if (queue.told > 0) share.rateLimit?.add(queue.told);
    share.busy.delete(queue);
    if (queue.isBusy) share.busy.add(queue);
    this.busy.delete(share);
    // Time is charged only if others had to wait.
    if (this.busy.size > 0) share.count(took);
    if (share.busy.size > 0) this.busy.add(share);
    share.kind.lastTurn = ++this.turns;
    if (share.kind === this.newcomers && share.newUntil <= start) share.kind = this.players;
  }

  private doNext(queue: RequestQueue): void {
    const work = queue.takeNext();
    queue.told = 0;
    RequestQueue.current = queue;
    try {
      work?.(queue.uid);
    } catch (error) {
      // Nobody else's work is lost by it.
      report('a client', error);
    } finally {
      RequestQueue.current = undefined;
    }
  }

  /** Waits for the next request, or until the first paused player may go on. */
  private rest(): void {
    if (this.busy.size === 0) return;
    const first = Math.min(...[...this.busy].map(({ restsUntil }) => restsUntil));
    this.alarm = setTimeout(() => this.goOn(), first - performance.now() + 1).unref();
  }
}

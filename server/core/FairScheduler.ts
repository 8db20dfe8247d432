import { report } from '../../base/report';
import { RateLimit } from './RateLimit';

/** Receives the id of the queue's player, or 0. */
type Work = (uid: number) => unknown;

/** Works for this long before the event loop reads sockets again and accepts a new one. */
const RUN_MS = 1;
/**
 * A request is charged at most this. If it takes longer, the machine is often to blame, and beside many greedy clients
 * the one who is charged would wait until each of them has had as much.
 */
const MAX_CHARGED_MS = 2;
/** Used time decays: after this long, half of it counts. */
const HALF_LIFE_MS = 2000;
/** For so long after entering, clients ask for much. */
const NEWCOMER_MS = 5000;
/** A player who returns sooner is not new again: clients that keep reconnecting would block real newcomers. */
const AWAY_MS = 60_000;

/** The groups of clients take turns, so that a crowd in one does not block the others. */
class ClientGroup {
  lastTurn = 0;
}

/** The server time of one player, of all clients without a player, or of all HTTP requests. */
class Share {
  /**
   * The server time used lately, as a base-2 logarithm with the decay included. It decays for all alike, so the order
   * stays the same, and only `count` has to update it.
   */
  usage = Number.NEGATIVE_INFINITY;
  newUntil = Number.NEGATIVE_INFINITY;
  /** The queues with waiting requests, which take turns. */
  readonly busy = new Set<RequestQueue>();

  /** `noise` pauses a player whose actions send too many notices to others. */
  constructor(
    public group: ClientGroup,
    readonly rateLimit?: RateLimit,
  ) {}

  get pausedUntil(): number {
    return this.rateLimit?.end ?? 0;
  }

  isBefore(other: Share): boolean {
    return this.group === other.group ? this.usage < other.usage : this.group.lastTurn < other.group.lastTurn;
  }

  charge(ms: number): void {
    const now = performance.now() / HALF_LIFE_MS;
    this.usage = now + Math.log2(2 ** (this.usage - now) + ms);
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
  finalWork?: Work;
  /** How many notices the current request sends to other players. */
  told = 0;

  constructor(
    readonly share: Share,
    readonly uid = 0,
  ) {}

  get isBusy(): boolean {
    return this.waiting.length > 0 || this.finalWork !== undefined;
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
    const { finalWork } = this;
    this.finalWork = undefined;
    return finalWork;
  }
}

/**
 * A fair queue: answers requests one by one, always next from the client that has used the least server time. However
 * many requests one client sends, the others wait for one of them, never for all.
 */
export class FairScheduler {
  private readonly busy = new Set<Share>();
  private readonly players = new ClientGroup();
  private readonly newcomers = new ClientGroup();
  private readonly byUid = new Map<number, RequestQueue>();
  /** One share for all: with a share each, a client that keeps reconnecting would always go first. */
  private readonly anonymous = new Share(new ClientGroup());
  /** One queue for all HTTP requests: they need no account, and can come over many connections. */
  readonly services = new RequestQueue(new Share(new ClientGroup()));
  private turns = 0;
  private isScheduled = false;
  private pauseTimer?: NodeJS.Timeout;

  /** A player has one queue, also after a change of sockets. */
  ofPlayer(uid: number): RequestQueue {
    if (!this.byUid.has(uid))
      this.byUid.set(uid, new RequestQueue(new Share(this.players, new RateLimit()), uid));
    return this.byUid.get(uid)!;
  }

  newForStranger(): RequestQueue {
    return new RequestQueue(this.anonymous);
  }

  add(queue: RequestQueue, work: Work, size = 0): void {
    queue.waiting.push({ work, size });
    queue.size += size;
    this.markBusy(queue);
  }

  /** Runs `work` after all that waits. It replaces an earlier one, as clients can reconnect without end. */
  end(queue: RequestQueue, work: Work): void {
    queue.finalWork = work;
    this.markBusy(queue);
  }

  /** Like `add`, for work whose result is awaited. */
  take<Outcome>(queue: RequestQueue, work: () => Outcome | Promise<Outcome>): Promise<Outcome> {
    return new Promise((resolve) => this.add(queue, () => resolve((async () => work())())));
  }

  /** Moves a client's waiting requests to the end of the player's queue, once the player has entered. */
  letIn(anonymous: RequestQueue, player: RequestQueue): void {
    const { share } = player;
    const now = performance.now();
    if (now > share.newUntil + AWAY_MS) {
      share.group = this.newcomers;
      share.newUntil = now + NEWCOMER_MS;
    }
    for (const { work, size } of anonymous.clear()) this.add(player, work, size);
  }

  /** What still waits is not done any more. */
  stop(): void {
    this.busy.clear();
    clearTimeout(this.pauseTimer);
  }

  private markBusy(queue: RequestQueue): void {
    queue.share.busy.add(queue);
    this.busy.add(queue.share);
    this.schedule();
  }

  private schedule(): void {
    if (!this.isScheduled) setImmediate(() => this.runRequests());
    this.isScheduled = true;
  }

  private runRequests(): void {
    // Reset first: after an error below, the next request must start the work again.
    this.isScheduled = false;
    clearTimeout(this.pauseTimer);
    const end = performance.now() + RUN_MS;
    let share = this.next();
    while (share && performance.now() < end) {
      this.runNextOf(share);
      share = this.next();
    }
    if (share) this.schedule();
    else this.waitForPaused();
  }

  private next(): Share | undefined {
    const now = performance.now();
    let next: Share | undefined;
    for (const share of this.busy)
      if ((!next || share.isBefore(next)) && share.pausedUntil <= now) next = share;
    return next;
  }

  private runNextOf(share: Share): void {
    const [queue] = share.busy;
    const start = performance.now();
    this.runOne(queue);
    const ms = Math.min(performance.now() - start, MAX_CHARGED_MS);
    if (queue.told > 0) share.rateLimit?.add(queue.told);
    share.busy.delete(queue);
    if (queue.isBusy) share.busy.add(queue);
    this.busy.delete(share);
    // Time is charged only if others had to wait.
    if (this.busy.size > 0) share.charge(ms);
    if (share.busy.size > 0) this.busy.add(share);
    share.group.lastTurn = ++this.turns;
    if (share.group === this.newcomers && share.newUntil <= start) share.group = this.players;
  }

  private runOne(queue: RequestQueue): void {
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
  private waitForPaused(): void {
    if (this.busy.size === 0) return;
    const first = Math.min(...[...this.busy].map(({ pausedUntil }) => pausedUntil));
    this.pauseTimer = setTimeout(() => this.schedule(), first - performance.now() + 1).unref();
  }
}

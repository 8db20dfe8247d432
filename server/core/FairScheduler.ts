import { report } from '../../base/report';
import { NoticeRateLimit } from './NoticeRateLimit';

/** A queued request. It is called with the id of the queue's player, or 0. */
type Work = (uid: number) => unknown;

/** How long requests run before the event loop reads sockets and accepts connections again. */
const RUN_MS = 1;
/**
 * Limit on the server time charged for one request. If a request takes longer, the machine is often the cause, and the
 * player would then wait too long for the next turn.
 */
const MAX_CHARGED_MS = 2;
/** Used server time counts less as it gets older: half after this time, a quarter after twice this time. */
const HALF_LIFE_MS = 2000;
/** How long a player counts as a newcomer after entering. Clients send many requests then. */
const NEWCOMER_MS = 5000;
/**
 * A player who enters again within this time is not a newcomer. Otherwise clients that keep reconnecting would block
 * the real newcomers.
 */
const AWAY_MS = 60_000;

/**
 * A group of clients: players, newcomers, clients without a player, or HTTP requests. The groups take turns, so that a
 * group with many clients does not block the others.
 */
class ClientGroup {
  lastTurn = 0;
}

/** Counts the server time used by one player, by all clients without a player, or by all HTTP requests. */
class Share {
  /**
   * Logarithm of the server time used lately. The client with the lowest value comes next. Older use counts less. This
   * decay is the same for all clients and does not change their order, so the value is only updated in `charge`.
   */
  logOfTimeUsed = Number.NEGATIVE_INFINITY;
  newUntil = Number.NEGATIVE_INFINITY;
  /** The queues with waiting requests, which take turns. */
  readonly busy = new Set<RequestQueue>();

  /** `rateLimit` pauses a player whose actions cause too many push messages to other players. */
  constructor(
    public group: ClientGroup,
    readonly rateLimit?: NoticeRateLimit,
  ) {}

  get pausedUntil(): number {
    return this.rateLimit?.end ?? 0;
  }

  isBefore(other: Share): boolean {
    return this.group === other.group
      ? this.logOfTimeUsed < other.logOfTimeUsed
      : this.group.lastTurn < other.group.lastTurn;
  }

  charge(ms: number): void {
    const now = performance.now() / HALF_LIFE_MS;
    this.logOfTimeUsed = now + Math.log2(2 ** (this.logOfTimeUsed - now) + ms);
  }
}

/** The queue of one client's requests. */
export class RequestQueue {
  /** The queue whose request is running now. */
  static current?: RequestQueue;

  readonly waiting: { work: Work; size: number }[] = [];
  /** Estimated memory of all waiting requests, in bytes. */
  size = 0;
  /** Runs after all waiting requests. */
  finalWork?: Work;
  /** Number of push messages that the running request has sent to other players. */
  noticesSent = 0;

  constructor(
    readonly share: Share,
    readonly uid = 0,
  ) {}

  get isBusy(): boolean {
    return this.waiting.length > 0 || this.finalWork !== undefined;
  }

  /** Removes and returns all waiting requests. */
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
 * A fair queue: runs one request at a time. The groups of clients take turns. Within a group, the client that has used
 * the least server time lately comes next, so nobody has to wait for all requests of a client that sends many.
 */
export class FairScheduler {
  private readonly busy = new Set<Share>();
  private readonly players = new ClientGroup();
  private readonly newcomers = new ClientGroup();
  private readonly byUid = new Map<number, RequestQueue>();
  /**
   * Clients without a player. They have one share together: with a share each, a client that keeps reconnecting would
   * always come first.
   */
  private readonly anonymous = new Share(new ClientGroup());
  /** One queue for all HTTP requests, since a client can send them over many connections, and without an account. */
  readonly httpQueue = new RequestQueue(new Share(new ClientGroup()));
  private turns = 0;
  private isScheduled = false;
  private pauseTimer?: NodeJS.Timeout;

  /** Returns the player's queue. It stays the same when the player reconnects. */
  ofPlayer(uid: number): RequestQueue {
    if (!this.byUid.has(uid))
      this.byUid.set(uid, new RequestQueue(new Share(this.players, new NoticeRateLimit()), uid));
    return this.byUid.get(uid)!;
  }

  newAnonymousQueue(): RequestQueue {
    return new RequestQueue(this.anonymous);
  }

  add(queue: RequestQueue, work: Work, size = 0): void {
    queue.waiting.push({ work, size });
    queue.size += size;
    this.markBusy(queue);
  }

  /**
   * Runs `work` after all waiting requests. A later call for the same queue replaces the earlier `work`, so that
   * clients which keep reconnecting cannot fill the queue.
   */
  addLast(queue: RequestQueue, work: Work): void {
    queue.finalWork = work;
    this.markBusy(queue);
  }

  /** Like `add`, but returns the result of `work`. */
  addAndWait<Outcome>(queue: RequestQueue, work: () => Outcome | Promise<Outcome>): Promise<Outcome> {
    return new Promise((resolve) => this.add(queue, () => resolve((async () => work())())));
  }

  /** Moves a client's waiting requests to the end of the player's queue, once the player has entered. */
  moveToPlayer(anonymous: RequestQueue, player: RequestQueue): void {
    const { share } = player;
    const now = performance.now();
    if (now > share.newUntil + AWAY_MS) {
      share.group = this.newcomers;
      share.newUntil = now + NEWCOMER_MS;
    }
    for (const { work, size } of anonymous.clear()) this.add(player, work, size);
  }

  /** Drops all waiting requests. */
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
    // Resets this flag before the requests run. After an error below, a new request can then schedule the next run.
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
    if (queue.noticesSent > 0) share.rateLimit?.add(queue.noticesSent);
    share.busy.delete(queue);
    if (queue.isBusy) share.busy.add(queue);
    this.busy.delete(share);
    // The server time counts against this client only if others had to wait.
    if (this.busy.size > 0) share.charge(ms);
    if (share.busy.size > 0) this.busy.add(share);
    share.group.lastTurn = ++this.turns;
    if (share.group === this.newcomers && share.newUntil <= start) share.group = this.players;
  }

  private runOne(queue: RequestQueue): void {
    const work = queue.takeNext();
    queue.noticesSent = 0;
    RequestQueue.current = queue;
    try {
      work?.(queue.uid);
    } catch (error) {
      // Catches the error here, so that the requests of other clients still run.
      report('a client', error);
    } finally {
      RequestQueue.current = undefined;
    }
  }

  /** If only paused players have requests left, schedules the end of the first pause. */
  private waitForPaused(): void {
    if (this.busy.size === 0) return;
    const first = Math.min(...[...this.busy].map(({ pausedUntil }) => pausedUntil));
    this.pauseTimer = setTimeout(() => this.schedule(), first - performance.now() + 1).unref();
  }
}

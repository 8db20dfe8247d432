import { report } from '../../base/report';
import { StoreError } from './StoreError';
import { Transaction } from './Transaction';

const RETRY_SECONDS = 30;
/** When many timers are due at once, they run for this long; then requests get as long before the next ones run. */
const MAX_RUN_MS = 10;

interface Timer {
  at: number;
  callback: () => void;
  subject?: string;
  /** It has rung already, and what it did could not be stored. */
  isRetry?: boolean;
}

/** The world's clock and timers. It follows the machine's clock, and can be moved ahead: timers due by then run. */
export class Clock {
  private aheadMs = 0;
  /** The next one first. */
  private timers: Timer[] = [];
  private readonly bySubject = new Map<string, Timer>();
  private timeout?: ReturnType<typeof setTimeout>;
  private latestMs = 0;
  /** Until then no timer is retried whose changes could not be stored. */
  private retryAt = 0;
  private intervals = 0;

  /** `run` wraps each timer's callback in a transaction. */
  constructor(private readonly run: (callback: () => void) => void) {}

  /** Milliseconds. */
  get nowMs(): number {
    return Date.now() + this.aheadMs;
  }

  /** Whole seconds, as the messages carry times. */
  get now(): number {
    return Math.floor(this.nowMs / 1000);
  }

  /** A stored time, or 0 if it lies in the future: it was stored while the machine's clock was wrong. */
  past(second: number): number {
    return second > this.now ? 0 : second;
  }

  /** Seconds until `cleanUp`. More than `longest` means that the clock was wrong when the wait began: it is over. */
  left(end: number, longest: number): number {
    const left = end - this.now;
    return left > 0 && left <= longest ? left : 0;
  }

  advance(seconds: number): void {
    const end = this.nowMs + seconds * 1000;
    for (let next = this.timers[0]; next && next.at <= end; next = this.timers[0]) {
      this.aheadMs += Math.max(0, next.at - this.nowMs);
      this.runDue();
    }
    this.aheadMs += Math.max(0, end - this.nowMs);
    this.schedule();
  }

  /**
   * Runs `ring` once after that time; `cancel` takes the result. A timer replaces the previous one of the same subject.
   * Those set by requests need a subject, or a client could create any number of them.
   */
  after(seconds: number, callback: () => void, subject?: string): Timer {
    this.adjustToMachineClock();
    const timer = { at: this.nowMs + seconds * 1000, callback, subject };
    if (subject) this.cancel(this.bySubject.get(subject));
    this.set(timer);
    Transaction.onRollback(() => this.unset(timer));
    return timer;
  }

  /** Runs `ring` repeatedly. If `wait` is a function, it is called anew for each interval. */
  every(wait: number | (() => number), callback: () => void): void {
    // The subject makes a run that could not be stored wait for one retry only, however many intervals pass.
    const subject = `round ${++this.intervals}`;
    const startNext = () =>
      this.after(typeof wait === 'number' ? wait : wait(), () => {
        startNext();
        // An alarm of its own, so that a ring which fails does not take all later ones along.
        this.after(0, callback, subject);
      });
    startNext();
  }

  cancel(timer: Timer | undefined): void {
    if (timer && this.unset(timer)) Transaction.onRollback(() => this.set(timer));
  }

  stop(): void {
    this.timers = [];
    clearTimeout(this.timeout);
  }

  private set(timer: Timer): void {
    this.timers.splice(this.countDueBy(timer.at), 0, timer);
    if (timer.subject) this.bySubject.set(timer.subject, timer);
    if (timer === this.timers[0]) this.schedule();
  }

  /** False where it has rung, or was cancelled. */
  private unset(timer: Timer): boolean {
    const index = this.timers.lastIndexOf(timer, this.countDueBy(timer.at) - 1);
    if (index < 0) return false;
    this.timers.splice(index, 1);
    if (timer.subject) this.bySubject.delete(timer.subject);
    return true;
  }

  /** How many timers are due by then. A binary search, as there may be a hundred thousand. */
  private countDueBy(at: number): number {
    let [low, high] = [0, this.timers.length];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (this.timers[middle].at <= at) low = middle + 1;
      else high = middle;
    }
    return low;
  }

  /** When the machine's clock is set back, timers move with it: they wait for a duration, not for a date. */
  private adjustToMachineClock(): void {
    const now = this.nowMs;
    const back = Math.max(0, this.latestMs - now);
    if (back > 0) for (const timer of this.timers) timer.at -= back;
    this.retryAt -= back;
    this.latestMs = now;
  }

  private runDue(longestMs = Number.POSITIVE_INFINITY): void {
    this.adjustToMachineClock();
    const now = this.nowMs;
    const start = performance.now();
    for (const timer of this.timers.slice(0, this.countDueBy(now))) {
      if (performance.now() - start > longestMs) return;
      if (!this.unset(timer)) continue;
      if (timer.isRetry && now < this.retryAt) this.set(Object.assign(timer, { at: this.retryAt }));
      else this.runTimer(timer, now);
    }
  }

  private runTimer(timer: Timer, now: number): void {
    try {
      this.run(timer.callback);
    } catch (error) {
      // Nobody waits for an answer here, and the world goes on.
      report('a timer', error);
      if (!(error instanceof StoreError)) return;
      // One retry tests whether the disk has room; the others wait. It goes last, so another one tests next time.
      if (now >= this.retryAt) this.retryAt = now + RETRY_SECONDS * 1000;
      this.set(Object.assign(timer, { at: this.retryAt + 1, isRetry: true }));
    }
  }

  private schedule(leastWait = 0): void {
    clearTimeout(this.timeout);
    if (this.timers.length === 0) return;
    const wait = Math.min(Math.max(leastWait, this.timers[0].at - this.nowMs), 2 ** 31 - 1);
    this.timeout = setTimeout(() => {
      this.runDue(MAX_RUN_MS);
      this.schedule(MAX_RUN_MS);
    }, wait);
    this.timeout.unref();
  }
}

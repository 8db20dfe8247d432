import { report } from '../../base/report';
import { StoreError } from './StoreError';
import { Transaction } from './Transaction';

const RETRY_SECONDS = 30;
/** Longest time in milliseconds for which due timers run without a break. Requests are handled in the break. */
const MAX_RUN_MS = 10;

interface Timer {
  at: number;
  callback: () => void;
  subject?: string;
  /** Whether the timer has run before, but its changes could not be saved. */
  isRetry?: boolean;
}

/** The world's clock and timers. It follows the machine's clock. `advance` moves it ahead and runs the timers due. */
export class Clock {
  private aheadMs = 0;
  /** Sorted by time. */
  private timers: Timer[] = [];
  private readonly bySubject = new Map<string, Timer>();
  private timeout?: ReturnType<typeof setTimeout>;
  private latestMs = 0;
  /** Time of the next retry, for timers whose changes could not be saved. */
  private retryAt = 0;
  private intervals = 0;

  /** `run` wraps each timer's callback in a transaction. */
  constructor(private readonly run: (callback: () => void) => void) {}

  /** The current time in milliseconds. */
  get nowMs(): number {
    return Date.now() + this.aheadMs;
  }

  /** The current time in whole seconds, as messages use it. */
  get now(): number {
    return Math.floor(this.nowMs / 1000);
  }

  /** Returns a saved time, or 0 if it is in the future. Such a time was saved while the machine's clock was wrong. */
  zeroIfFuture(second: number): number {
    return second > this.now ? 0 : second;
  }

  /**
   * Returns the seconds until `end`, or 0 if `end` has passed. Also returns 0 if more than `longest` seconds are left:
   * then the machine's clock was wrong when `end` was saved.
   */
  secondsLeft(end: number, longest: number): number {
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
   * Calls `callback` once after some seconds. The returned timer can be passed to `cancel`. A new timer replaces an
   * earlier one with the same `subject`. Timers set by requests need a subject; otherwise a client could create any
   * number of them.
   */
  after(seconds: number, callback: () => void, subject?: string): Timer {
    this.adjustToMachineClock();
    const timer = { at: this.nowMs + seconds * 1000, callback, subject };
    if (subject) this.cancel(this.bySubject.get(subject));
    this.set(timer);
    Transaction.onRollback(() => this.unset(timer));
    return timer;
  }

  /** Calls `callback` repeatedly. If `wait` is a function, it returns the length of the next interval. */
  every(wait: number | (() => number), callback: () => void): void {
    // With this subject, a new call of `callback` replaces an earlier call that waits for a retry. Otherwise, these
    // calls would pile up while the disk is full.
    const subject = `round ${++this.intervals}`;
    const startNext = () =>
      this.after(typeof wait === 'number' ? wait : wait(), () => {
        startNext();
        // Runs in a separate timer, so that an error in `callback` does not end the repetition.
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

  /** Removes a timer. Returns false if it has already run or was cancelled. */
  private unset(timer: Timer): boolean {
    const index = this.timers.lastIndexOf(timer, this.countDueBy(timer.at) - 1);
    if (index < 0) return false;
    this.timers.splice(index, 1);
    if (timer.subject) this.bySubject.delete(timer.subject);
    return true;
  }

  /** Returns the number of timers due by the time `at`. Uses a binary search, as there may be a hundred thousand. */
  private countDueBy(at: number): number {
    let [low, high] = [0, this.timers.length];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (this.timers[middle].at <= at) low = middle + 1;
      else high = middle;
    }
    return low;
  }

  /** Moves the timers back if the machine's clock was set back: they wait for a duration, not for a date. */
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
      // Nobody waits for a reply, so the error is only logged.
      report('a timer', error);
      if (!(error instanceof StoreError)) return;
      // Only one waiting timer is retried at a time, to test whether the disk has room. The timer that has just failed
      // goes behind the other waiting timers, so that the next test uses a different one.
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

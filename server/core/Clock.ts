import { report } from '../../base/report';
import { StoreError } from './StoreError';
import { Transaction } from './Transaction';

const RETRY_SECONDS = 30;
/** When many timers are due at once, they run for this long; then requests get as long before the next ones run. */
const LONGEST_RINGING_MS = 10;

interface Alarm {
  at: number;
  ring: () => void;
  subject?: string;
  /** It has rung already, and what it did could not be stored. */
  isUnsaved?: boolean;
}

/** The world's clock and timers. It follows the machine's clock, and can be moved ahead: timers due by then run. */
export class Clock {
  private ahead = 0;
  /** The next one first. */
  private alarms: Alarm[] = [];
  private readonly bySubject = new Map<string, Alarm>();
  private wake?: ReturnType<typeof setTimeout>;
  private latestMs = 0;
  /** Until then no timer is retried whose changes could not be stored. */
  private retryAt = 0;
  private rounds = 0;

  /** `run` wraps each timer's callback in a transaction. */
  constructor(private readonly run: (ring: () => void) => void) {}

  /** Milliseconds. */
  get nowMs(): number {
    return Date.now() + this.ahead;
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
    for (let next = this.alarms[0]; next && next.at <= end; next = this.alarms[0]) {
      this.ahead += Math.max(0, next.at - this.nowMs);
      this.ringDue();
    }
    this.ahead += Math.max(0, end - this.nowMs);
    this.schedule();
  }

  /**
   * Runs `ring` once after that time; `cancel` takes the result. A timer replaces the previous one of the same subject.
   * Those set by requests need a subject, or a client could create any number of them.
   */
  after(seconds: number, ring: () => void, subject?: string): Alarm {
    this.followMachine();
    const alarm = { at: this.nowMs + seconds * 1000, ring, subject };
    if (subject) this.cancel(this.bySubject.get(subject));
    this.set(alarm);
    Transaction.onRollback(() => this.unset(alarm));
    return alarm;
  }

  /** Runs `ring` repeatedly. If `wait` is a function, it is called anew for each interval. */
  every(wait: number | (() => number), ring: () => void): void {
    // The subject makes a run that could not be stored wait for one retry only, however many intervals pass.
    const subject = `round ${++this.rounds}`;
    const awaitNext = () =>
      this.after(typeof wait === 'number' ? wait : wait(), () => {
        awaitNext();
        // An alarm of its own, so that a ring which fails does not take all later ones along.
        this.after(0, ring, subject);
      });
    awaitNext();
  }

  cancel(alarm: Alarm | undefined): void {
    if (alarm && this.unset(alarm)) Transaction.onRollback(() => this.set(alarm));
  }

  stop(): void {
    this.alarms = [];
    clearTimeout(this.wake);
  }

  private set(alarm: Alarm): void {
    this.alarms.splice(this.countUntil(alarm.at), 0, alarm);
    if (alarm.subject) this.bySubject.set(alarm.subject, alarm);
    if (alarm === this.alarms[0]) this.schedule();
  }

  /** False where it has rung, or was cancelled. */
  private unset(alarm: Alarm): boolean {
    const place = this.alarms.lastIndexOf(alarm, this.countUntil(alarm.at) - 1);
    if (place < 0) return false;
    this.alarms.splice(place, 1);
    if (alarm.subject) this.bySubject.delete(alarm.subject);
    return true;
  }

  /** How many timers are due by then. A binary search, as there may be a hundred thousand. */
  private countUntil(at: number): number {
    let [low, high] = [0, this.alarms.length];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (this.alarms[middle].at <= at) low = middle + 1;
      else high = middle;
    }
    return low;
  }

  /** When the machine's clock is set back, timers move with it: they wait for a duration, not for a date. */
  private followMachine(): void {
    const now = this.nowMs;
    const back = Math.max(0, this.latestMs - now);
    if (back > 0) for (const alarm of this.alarms) alarm.at -= back;
    this.retryAt -= back;
    this.latestMs = now;
  }

  private ringDue(longestMs = Number.POSITIVE_INFINITY): void {
    this.followMachine();
    const now = this.nowMs;
    const start = performance.now();
    for (const alarm of this.alarms.slice(0, this.countUntil(now))) {
      if (performance.now() - start > longestMs) return;
      if (!this.unset(alarm)) continue;
      if (alarm.isUnsaved && now < this.retryAt) this.set(Object.assign(alarm, { at: this.retryAt }));
      else this.ring(alarm, now);
    }
  }

  private ring(alarm: Alarm, now: number): void {
    try {
      this.run(alarm.ring);
    } catch (error) {
      // Nobody waits for an answer here, and the world goes on.
      report('a timer', error);
      if (!(error instanceof StoreError)) return;
      // One retry tests whether the disk has room; the others wait. It goes last, so another one tests next time.
      if (now >= this.retryAt) this.retryAt = now + RETRY_SECONDS * 1000;
      this.set(Object.assign(alarm, { at: this.retryAt + 1, isUnsaved: true }));
    }
  }

  private schedule(leastWait = 0): void {
    clearTimeout(this.wake);
    if (this.alarms.length === 0) return;
    const wait = Math.min(Math.max(leastWait, this.alarms[0].at - this.nowMs), 2 ** 31 - 1);
    this.wake = setTimeout(() => {
      this.ringDue(LONGEST_RINGING_MS);
      this.schedule(LONGEST_RINGING_MS);
    }, wait);
    this.wake.unref();
  }
}

import { timer } from '#engine/timer';
import { serverTime } from '../net/serverClock';

/**
 * Milliseconds between two checks of the clock. Short enough to notice each new second, and a corrected clock, at
 * once.
 */
const POLL_MS = 200;

/** Calls a function with the server time: at the start, and then at each new second. */
export class ServerTicker {
  private told?: number;

  constructor(private readonly tell: (now: number) => void) {}

  start(): void {
    timer.loop(POLL_MS, this, this.poll);
    this.poll();
  }

  stop(): void {
    timer.clearAll(this);
  }

  private poll(): void {
    const now = serverTime();
    if (now === this.told) return;
    this.told = now;
    this.tell(now);
  }
}

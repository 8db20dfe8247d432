import { timer } from '#engine/timer';
import { serverTime } from '../net/serverClock';

/** Milliseconds between two checks of the clock. Short enough to notice each new second at once. */
const POLL_MS = 200;

/** Calls a function with the server time: at the start, and then at each new second. */
export class ServerTicker {
  private lastSecond?: number;

  constructor(private readonly onSecond: (now: number) => void) {}

  start(): void {
    timer.loop(POLL_MS, this, this.poll);
    this.poll();
  }

  stop(): void {
    timer.clearAll(this);
  }

  private poll(): void {
    const now = serverTime();
    if (now === this.lastSecond) return;
    this.lastSecond = now;
    this.onSecond(now);
  }
}

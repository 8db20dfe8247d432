import { timer } from '#engine/timer';
import { serverTime } from '../net/serverClock';

/** Well below a second, so that no second is skipped and a clock that was set shows at once. */
const POLL_MS = 200;

/** Tells the server's time at the start and whenever it has changed. */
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

import type { WebSocket } from 'ws';

const PING_INTERVAL_MS = 40_000;
const TIMEOUT_MS = 80_000;
/** Silence up to this long is normal: browsers run the timers of a hidden page only once a minute. */
const USUAL_SILENCE_MS = 70_000;
/**
 * Limit on pings and pongs of a client between two pings of the server. Some browsers and proxies send a few without
 * being asked.
 */
const MAX_PINGS_AND_PONGS = 100;

/** Closes the socket of a silent client: a connection can break, or a page be suspended, without any event. */
export class Heartbeat {
  /**
   * Whether the page has sent a heartbeat. From then on only heartbeats count, since browsers also answer pings for
   * pages that are suspended.
   */
  private hasBeat = false;
  private lastSeen = Date.now();
  private pingsAndPongs = 0;
  private readonly timeout: NodeJS.Timeout;

  constructor(socket: WebSocket) {
    const pingTimer = setInterval(() => {
      this.pingsAndPongs = 0;
      socket.ping();
    }, PING_INTERVAL_MS).unref();
    this.timeout = setTimeout(() => socket.terminate(), TIMEOUT_MS).unref();
    const countPingOrPong = () => {
      if (++this.pingsAndPongs > MAX_PINGS_AND_PONGS) socket.terminate();
    };
    socket.on('ping', countPingOrPong);
    socket.on('pong', countPingOrPong);
    socket.on('pong', () => {
      if (!this.hasBeat) this.markSeen();
    });
    socket.on('close', () => {
      clearInterval(pingTimer);
      clearTimeout(this.timeout);
    });
  }

  /** Seconds that the client has been silent, or 0 if that is not unusually long. */
  get absence(): number {
    const silence = Date.now() - this.lastSeen;
    return silence > USUAL_SILENCE_MS ? Math.floor(silence / 1000) : 0;
  }

  beat(): void {
    this.hasBeat = true;
    this.markSeen();
  }

  private markSeen(): void {
    this.lastSeen = Date.now();
    this.timeout.refresh();
  }
}

import type { WebSocket } from 'ws';

const ASKED_EVERY = 40_000;
const LONGEST_SILENCE = 80_000;
/** Browsers let a hidden page run its timers once a minute. */
const USUAL_SILENCE = 70_000;
/** Limit on pings and pongs between two of our own pings. Some browsers and proxies send a few unasked. */
const MOST_SIGNS = 100;

/** Closes the socket of a silent client: a connection can break, or a page be suspended, without any event. */
export class Heartbeat {
  /** Browsers answer pings even for suspended pages. So after the page's first heartbeat, only heartbeats count. */
  private hasBeat = false;
  private lastSign = Date.now();
  private signs = 0;
  private readonly end: NodeJS.Timeout;

  constructor(socket: WebSocket) {
    const question = setInterval(() => {
      this.signs = 0;
      socket.ping();
    }, ASKED_EVERY).unref();
    this.end = setTimeout(() => socket.terminate(), LONGEST_SILENCE).unref();
    const countSign = () => {
      if (++this.signs > MOST_SIGNS) socket.terminate();
    };
    socket.on('ping', countSign);
    socket.on('pong', countSign);
    socket.on('pong', () => {
      if (!this.hasBeat) this.noteSign();
    });
    socket.on('close', () => {
      clearInterval(question);
      clearTimeout(this.end);
    });
  }

  /** How many seconds the client has been silent, or 0 if that is not unusually long. */
  get absence(): number {
    const silence = Date.now() - this.lastSign;
    return silence > USUAL_SILENCE ? Math.floor(silence / 1000) : 0;
  }

  beat(): void {
    this.hasBeat = true;
    this.noteSign();
  }

  private noteSign(): void {
    this.lastSign = Date.now();
    this.end.refresh();
  }
}

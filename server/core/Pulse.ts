import type { WebSocket } from 'ws';

const ASKED_EVERY = 40_000;
const LONGEST_SILENCE = 80_000;
/** A hidden page speaks once a minute. */
const USUAL_SILENCE = 70_000;
/** From one question to the next. Some browsers and proxies give a sign unasked, or ask for one, now and then. */
const MOST_SIGNS = 100;

/** Ends the socket of a client that has fallen silent: a line can break, and a page fall asleep, without a word. */
export class Pulse {
  /** A browser answers for its page even while that sleeps. So once the page itself has spoken, it has to go on. */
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

  /** For how many seconds the client has been away: 0 while its signs come as they should. */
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

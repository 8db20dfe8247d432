import type { WebSocket } from 'ws';

const ASKED_EVERY = 40_000;
const LONGEST_SILENCE = 80_000;

/** Ends the socket of a client that has fallen silent: a line can break, and a page fall asleep, without a word. */
export class Pulse {
  /** A browser answers for its page even while that sleeps. So once the page itself has spoken, it has to go on. */
  private hasBeat = false;
  private readonly end: NodeJS.Timeout;

  constructor(socket: WebSocket) {
    const question = setInterval(() => socket.ping(), ASKED_EVERY).unref();
    this.end = setTimeout(() => socket.terminate(), LONGEST_SILENCE).unref();
    socket.on('pong', () => {
      if (!this.hasBeat) this.end.refresh();
    });
    socket.on('close', () => {
      clearInterval(question);
      clearTimeout(this.end);
    });
  }

  beat(): void {
    this.hasBeat = true;
    this.end.refresh();
  }
}

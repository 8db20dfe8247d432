import { connect, createServer, type Server, type Socket } from 'node:net';
import { freePort } from '../../port';

/** Milliseconds that a message and its reply take together on the way. */
const ROUND_TRIP = 100;
/** Bytes per millisecond from the server to the browser, for all connections together. This is 1 MB/s. */
const BANDWIDTH = 1000;
/** Bytes of one connection that may wait here. Above that, the relay reads from the other connections only. */
const READ_AHEAD = 65536;

/**
 * Simulates a slow connection with a TCP relay between browser and server. Chromium can simulate one too, but does not
 * delay WebSocket messages. A new connection takes another round trip, because TCP starts with a handshake.
 */
export class SlowLine {
  private readonly sockets = new Set<Socket>();
  /** When all bytes that were read so far have left the server. */
  private busyUntil = 0;

  private constructor(
    readonly port: number,
    private readonly serverPort: number,
    private readonly relay: Server,
  ) {}

  static async open(serverPort: number): Promise<SlowLine> {
    const relay = createServer({ noDelay: true });
    const line = new SlowLine(await freePort(), serverPort, relay);
    relay.on('connection', (browser) => line.relayTo(browser));
    await new Promise<void>((resolve) => relay.listen(line.port, '127.0.0.1', resolve));
    return line;
  }

  close(): void {
    this.relay.close();
    for (const socket of this.sockets) socket.destroy();
  }

  private relayTo(browser: Socket): void {
    const server = connect({ port: this.serverPort, host: '127.0.0.1', noDelay: true });
    for (const [socket, other] of [
      [browser, server],
      [server, browser],
    ]) {
      this.sockets.add(socket);
      socket.on('error', () => other.destroy());
      socket.on('close', () => this.sockets.delete(socket));
    }
    this.sendRequests(browser, server);
    this.sendResponses(server, browser);
  }

  private sendRequests(browser: Socket, server: Socket): void {
    const handshakeEnd = performance.now() + ROUND_TRIP;
    const send = inOrder(() => Math.max(performance.now(), handshakeEnd) + ROUND_TRIP / 2);
    browser.on('data', (bytes) => send(() => server.write(bytes)));
    browser.on('end', () => send(() => server.end()));
  }

  private sendResponses(server: Socket, browser: Socket): void {
    let waiting = 0;
    const send = inOrder(() => Math.max(performance.now(), this.busyUntil) + ROUND_TRIP / 2);
    server.on('data', (bytes) => {
      this.busyUntil = Math.max(performance.now(), this.busyUntil) + bytes.length / BANDWIDTH;
      waiting += bytes.length;
      if (waiting > READ_AHEAD) server.pause();
      setTimeout(() => {
        waiting -= bytes.length;
        server.resume();
      }, this.busyUntil - performance.now());
      send(() => browser.write(bytes));
    });
    server.on('end', () => send(() => browser.end()));
  }
}

/** Returns a function that calls others at the time of their arrival. Timers alone could change the order of two calls. */
function inOrder(arrival: () => number): (act: () => void) => void {
  let last = Promise.resolve();
  return (act) => {
    const delay = arrival() - performance.now();
    const arrived = new Promise<void>((resolve) => setTimeout(resolve, delay));
    last = last.then(() => arrived).then(act);
  };
}

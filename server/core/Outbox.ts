import type { WebSocket } from 'ws';

/** For how many milliseconds notices gather. It varies, so that a crowd's messages are not all due at once. */
const randomDelayMs = () => 40 + Math.floor(Math.random() * 20);

/** Sends frames to one client in order, in batches: one message of the socket costs as much as hundreds of frames. */
export class Outbox {
  private readonly waiting = new Map<unknown, Uint8Array>();
  private timer?: NodeJS.Timeout;

  /** With more than `mostUnsent` bytes waiting, the client is disconnected. */
  constructor(
    private readonly socket: WebSocket,
    private readonly mostUnsent: () => number,
  ) {}

  /** Sends it in a moment, with what else comes until then. Only the last frame on the same subject is sent. */
  gather(frame: Uint8Array, subject: unknown = frame): void {
    this.waiting.delete(subject);
    this.waiting.set(subject, frame);
    this.timer ??= setTimeout(() => this.flush(), randomDelayMs());
  }

  /** Sends it at once, behind all that has gathered. */
  send(frame: Uint8Array): void {
    this.waiting.set(frame, frame);
    this.flush();
  }

  flush(): void {
    const { socket } = this;
    const frames = [...this.waiting.values()];
    clearTimeout(this.timer);
    this.timer = undefined;
    this.waiting.clear();
    if (socket.readyState !== socket.OPEN) return;
    if (socket.bufferedAmount > this.mostUnsent()) socket.terminate();
    else if (frames.length > 0) socket.send(frames.length === 1 ? frames[0] : Buffer.concat(frames));
  }
}

import type { WebSocket } from 'ws';

/** How long notices wait to be sent together. It is random, so that not all clients get them at the same time. */
const randomDelayMs = () => 40 + Math.floor(Math.random() * 20);

/** Sends frames to one client in order. Frames are sent in batches, since each socket message is expensive. */
export class Outbox {
  private readonly waiting = new Map<unknown, Uint8Array>();
  private timer?: NodeJS.Timeout;

  /** With more than `mostUnsent` bytes waiting, the client is disconnected. */
  constructor(
    private readonly socket: WebSocket,
    private readonly mostUnsent: () => number,
  ) {}

  /** Sends a frame after a short delay, together with others. Of frames with one `subject`, only the last is sent. */
  sendSoon(frame: Uint8Array, subject: unknown = frame): void {
    this.waiting.delete(subject);
    this.waiting.set(subject, frame);
    this.timer ??= setTimeout(() => this.flush(), randomDelayMs());
  }

  /** Sends a frame at once, after the frames that are waiting. */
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

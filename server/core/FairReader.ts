import type { Readable } from 'node:stream';
import { report } from '../../base/report';

/** How many bytes are read from a client at a time: a few small requests. */
const READ_BYTES = 2000;
/** Each read counts as at least this many bytes: it takes time, and over HTTP it is answered at once. */
const MIN_CHARGED_BYTES = 500;
/** Reads for this long before requests are answered again. */
const RUN_MS = 2;

/** A client's socket, which is read only while `isReady`. */
export class ReadSource {
  /**
   * Bytes read so far, plus a charge for each request. A client that was silent is set to one piece below the others:
   * it is read next, but cannot save up more than that.
   */
  usage = 0;
  isReady = () => true;
  isPlayer = () => false;

  constructor(private readonly stream: Readable) {}

  get hasMore(): boolean {
    return this.stream.readableLength > 0 && !this.stream.destroyed;
  }

  /** Reads what has arrived, which emits the stream's `data` event. Returns the number of bytes. */
  read(most = Number.POSITIVE_INFINITY): number {
    const { stream } = this;
    try {
      // Without a size it reads everything, and the stream can emit `cleanUp`.
      return stream.read(stream.readableLength > most ? most : undefined)?.length ?? 0;
    } catch (error) {
      report('a client', error);
      stream.destroy();
      return 0;
    }
  }
}

/**
 * Fair reading with backpressure: reads one piece at a time from whoever has sent least, and nothing from clients that
 * are not ready. Else many sockets could bring ten thousand messages each before anybody is answered.
 */
export class FairReader {
  /** Players with unread data. */
  private readonly players = new Set<ReadSource>();
  /** They have never said anything before. */
  private readonly newcomers = new Set<ReadSource>();
  private readonly others = new Set<ReadSource>();
  /** They take turns, so that no crowd of one kind keeps the others out. */
  private readonly groups = new Set([this.players, this.newcomers, this.others]);
  /** `said` of the client that was read last, which had the least: silent ones continue from there. */
  private least = 0;
  private isScheduled = false;

  add(stream: Readable): ReadSource {
    const source = new ReadSource(stream);
    stream.on('readable', () => this.schedule(source));
    // Drops what is left in the buffer of a connection that the server has closed. After a network error it stays: `ws`
    // then still delivers the requests in it, which have to be answered.
    stream.on('close', () => {
      if (!stream.errored) stream.read();
    });
    return source;
  }

  /** Queues the client for reading. To be called when it is ready again. */
  schedule(source: ReadSource): void {
    if (source.isPlayer()) this.players.add(source);
    else (source.usage > 0 ? this.others : this.newcomers).add(source);
    this.scheduleRun();
  }

  private scheduleRun(): void {
    if (!this.isScheduled) setImmediate(() => this.readSockets());
    this.isScheduled = true;
  }

  private readSockets(): void {
    // First of all: a fault here must not leave the server deaf.
    this.isScheduled = false;
    const end = performance.now() + RUN_MS;
    for (let next = this.next(); next; next = this.next()) {
      next.usage = Math.max(next.usage, this.least - READ_BYTES);
      const length = next.isReady() ? next.read(READ_BYTES) : 0;
      if (length > 0) next.usage += Math.max(length, MIN_CHARGED_BYTES);
      if (length > 0 && next.hasMore) this.schedule(next);
      if (performance.now() < end) continue;
      this.scheduleRun();
      return;
    }
  }

  private next(): ReadSource | undefined {
    for (const group of this.groups) {
      if (group.size === 0) continue;
      let [next] = group;
      for (const each of group) if (each.usage < next.usage) next = each;
      this.least = Math.max(this.least, next.usage);
      group.delete(next);
      this.groups.delete(group);
      this.groups.add(group);
      return next;
    }
  }
}

import type { Readable } from 'node:stream';
import { report } from '../../base/report';

/** How many bytes are read from a client at a time: a few small requests. */
const READ_BYTES = 2000;
/** Each read counts as at least this many bytes, since even a short one costs time. */
const MIN_CHARGED_BYTES = 500;
/** How long sockets are read before requests are answered again. */
const RUN_MS = 2;

/** A client's socket. `FairReader` reads it while `isReady` returns true. */
export class ReadSource {
  /**
   * Bytes read so far, plus a charge for each request. The client with the lowest value is read next. After a silence
   * the value is raised to just below the others', so that a client cannot save up for a long burst.
   */
  bytesUsed = 0;
  isReady = () => true;
  isPlayer = () => false;

  constructor(private readonly stream: Readable) {}

  get hasMore(): boolean {
    return this.stream.readableLength > 0 && !this.stream.destroyed;
  }

  /**
   * Reads at most this many of the bytes that have arrived. The stream passes them on in its `data` event. Returns the
   * number of bytes.
   */
  read(most = Number.POSITIVE_INFINITY): number {
    const { stream } = this;
    try {
      // Called without a size, `read` returns everything. Only then can the stream emit `end`.
      return stream.read(stream.readableLength > most ? most : undefined)?.length ?? 0;
    } catch (error) {
      report('a client', error);
      stream.destroy();
      return 0;
    }
  }
}

/**
 * Reads sockets fairly: a little at a time, always from the client that has sent least. Clients with many waiting
 * requests are not read (backpressure). Otherwise thousands of messages could arrive before the first is answered.
 */
export class FairReader {
  /** Players with unread data. */
  private readonly players = new Set<ReadSource>();
  /** Clients that have not been read before. */
  private readonly neverRead = new Set<ReadSource>();
  private readonly others = new Set<ReadSource>();
  /** The groups take turns, so that a group with many clients does not block the others. */
  private readonly groups = new Set([this.players, this.neverRead, this.others]);
  /**
   * The highest `bytesUsed` that a client has had when its turn came. After a silence, a client continues from just
   * below this value.
   */
  private highestBytesUsed = 0;
  private isScheduled = false;

  add(stream: Readable): ReadSource {
    const source = new ReadSource(stream);
    stream.on('readable', () => this.schedule(source));
    // Drops the unread data of a connection that the server has closed. After a network error, the data is kept: `ws`
    // still delivers the requests in it, and they have to be answered.
    stream.on('close', () => {
      if (!stream.errored) stream.read();
    });
    return source;
  }

  /** Queues a client for reading. Must also be called when `isReady` has become true again. */
  schedule(source: ReadSource): void {
    if (source.isPlayer()) this.players.add(source);
    else (source.bytesUsed > 0 ? this.others : this.neverRead).add(source);
    this.scheduleRun();
  }

  private scheduleRun(): void {
    if (!this.isScheduled) setImmediate(() => this.readSockets());
    this.isScheduled = true;
  }

  private readSockets(): void {
    // Resets this flag before the sockets are read. After an error below, new data can then schedule the next run.
    this.isScheduled = false;
    const end = performance.now() + RUN_MS;
    for (let next = this.next(); next; next = this.next()) {
      next.bytesUsed = Math.max(next.bytesUsed, this.highestBytesUsed - READ_BYTES);
      const length = next.isReady() ? next.read(READ_BYTES) : 0;
      if (length > 0) next.bytesUsed += Math.max(length, MIN_CHARGED_BYTES);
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
      for (const each of group) if (each.bytesUsed < next.bytesUsed) next = each;
      this.highestBytesUsed = Math.max(this.highestBytesUsed, next.bytesUsed);
      group.delete(next);
      this.groups.delete(group);
      this.groups.add(group);
      return next;
    }
  }
}

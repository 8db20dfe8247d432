import type { Readable } from 'node:stream';
import { report } from '../../base/report';

/** How many bytes are read from a client at a time: a few small requests. */
const PIECE = 2000;
/** Each read counts as at least this many bytes: it takes time, and over HTTP it is answered at once. */
const WORD = 500;
/** Reads for this long before requests are answered again. */
const HEARING_MS = 2;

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
  private readonly kinds = new Set([this.players, this.newcomers, this.others]);
  /** `said` of the client that was read last, which had the least: silent ones continue from there. */
  private least = 0;
  private willListen = false;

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
    this.goOn();
  }

  private goOn(): void {
    if (!this.willListen) setImmediate(() => this.listen());
    this.willListen = true;
  }

  private listen(): void {
    // First of all: a fault here must not leave the server deaf.
    this.willListen = false;
    const end = performance.now() + HEARING_MS;
    for (let next = this.next(); next; next = this.next()) {
      next.usage = Math.max(next.usage, this.least - PIECE);
      const length = next.isReady() ? next.read(PIECE) : 0;
      if (length > 0) next.usage += Math.max(length, WORD);
      if (length > 0 && next.hasMore) this.schedule(next);
      if (performance.now() < end) continue;
      this.goOn();
      return;
    }
  }

  private next(): ReadSource | undefined {
    for (const kind of this.kinds) {
      if (kind.size === 0) continue;
      let [next] = kind;
      for (const each of kind) if (each.usage < next.usage) next = each;
      this.least = Math.max(this.least, next.usage);
      kind.delete(next);
      this.kinds.delete(kind);
      this.kinds.add(kind);
      return next;
    }
  }
}

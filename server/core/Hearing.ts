import type { Readable } from 'node:stream';
import { report } from '../../base/report';

/** What a client says is heard in pieces of so many bytes: some small requests. */
const PIECE = 2000;
/** However short, a word counts as so many: each takes time, and over HTTP it is answered at once. */
const WORD = 500;
/** For so long it hears before some of that is done. */
const HEARING_MS = 2;

/** One end of a line, which is heard only while `isReady`. */
export class Speaker {
  /**
   * How many bytes it has said; each request counts for more than its own. Hardly any are saved up: whoever was silent
   * has said a piece less than the others, and need not wait for all of them after each word.
   */
  said = 0;
  isReady = () => true;
  isPlayer = () => false;

  constructor(private readonly stream: Readable) {}

  get hasMore(): boolean {
    return this.stream.readableLength > 0 && !this.stream.destroyed;
  }

  /** Lets it say what has arrived, to whoever listens to the stream. Gives how much that was. */
  speak(most = Number.POSITIVE_INFINITY): number {
    const { stream } = this;
    try {
      // Without a number it is all there is, and the stream also tells when it has ended.
      return stream.read(stream.readableLength > most ? most : undefined)?.length ?? 0;
    } catch (error) {
      report('a client', error);
      stream.destroy();
      return 0;
    }
  }
}

/**
 * Fair reading, with backpressure: hears a piece of one, then of the next, who has said least, and nothing of those who
 * are not ready. Else many sockets could bring ten thousand messages each before anybody is answered.
 */
export class Hearing {
  /** Those with something to say. */
  private readonly players = new Set<Speaker>();
  /** They have never said anything before. */
  private readonly newcomers = new Set<Speaker>();
  private readonly others = new Set<Speaker>();
  /** They take turns, so that no crowd of one kind keeps the others out. */
  private readonly kinds = new Set([this.players, this.newcomers, this.others]);
  /** What the last to be heard had said before: of all who had something to say, the least. */
  private least = 0;
  private willListen = false;

  add(stream: Readable): Speaker {
    const speaker = new Speaker(stream);
    stream.on('readable', () => this.hear(speaker));
    // What is left then is dropped: whoever is cut off is heard no more. Where a line has broken by itself it stays, and
    // the socket hears it at its end, since it is still to be done.
    stream.on('close', () => {
      if (!stream.errored) stream.read();
    });
    return speaker;
  }

  /** Hears in its turn what it says. To be called when it is ready again. */
  hear(speaker: Speaker): void {
    if (speaker.isPlayer()) this.players.add(speaker);
    else (speaker.said > 0 ? this.others : this.newcomers).add(speaker);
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
      next.said = Math.max(next.said, this.least - PIECE);
      const length = next.isReady() ? next.speak(PIECE) : 0;
      if (length > 0) next.said += Math.max(length, WORD);
      if (length > 0 && next.hasMore) this.hear(next);
      if (performance.now() < end) continue;
      this.goOn();
      return;
    }
  }

  private next(): Speaker | undefined {
    for (const kind of this.kinds) {
      if (kind.size === 0) continue;
      let [next] = kind;
      for (const each of kind) if (each.said < next.said) next = each;
      this.least = Math.max(this.least, next.said);
      kind.delete(next);
      this.kinds.delete(kind);
      this.kinds.add(kind);
      return next;
    }
  }
}

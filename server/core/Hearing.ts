/** More than a client usually says at once. Of empty messages or signs of life that would be hundreds already. */
const MUCH = 1500;

interface Speaker {
  pause(): void;
  resume(): void;
}

/**
 * Hears one after the other of those who say much at once, and of those who have just come. Else many sockets could
 * bring ten thousand messages each before anybody is answered.
 */
export class Hearing {
  private readonly newcomers = new Set<Speaker>();
  private readonly resting = new Set<Speaker>();
  /** How many bytes each has said. None are saved up: whoever was silent has said as much as the others. */
  private readonly said = new WeakMap<Speaker, number>();
  /** What the last to be heard had said before: of all who rested, the least. */
  private least = 0;
  private isNewcomersTurn = false;
  private isWaiting = false;

  /** One more of them, with the stream that brings what is said. */
  add(speaker: Speaker, stream: NodeJS.ReadableStream): void {
    this.queue(speaker, this.newcomers);
    stream.on('data', (bytes: Buffer) => {
      this.said.set(speaker, Math.max(this.saidBy(speaker), this.least) + bytes.length);
      if (bytes.length > MUCH) this.rest(speaker);
    });
  }

  /** Hears no more of one until it is the next who has said least. */
  rest(speaker: Speaker): void {
    this.queue(speaker, this.resting);
  }

  private saidBy(speaker: Speaker): number {
    return this.said.get(speaker) ?? 0;
  }

  private queue(speaker: Speaker, queue: Set<Speaker>): void {
    speaker.pause();
    queue.add(speaker);
    this.wait();
  }

  private wait(): void {
    if (this.isWaiting || this.newcomers.size + this.resting.size === 0) return;
    this.isWaiting = true;
    setImmediate(() => this.goOn());
  }

  /** Newcomers and all others take turns, so that no crowd of the one keeps the other out. */
  private goOn(): void {
    this.isWaiting = false;
    this.isNewcomersTurn = this.resting.size === 0 || (!this.isNewcomersTurn && this.newcomers.size > 0);
    const next = this.isNewcomersTurn ? [...this.newcomers][0] : this.quietest();
    this.newcomers.delete(next);
    this.resting.delete(next);
    next.resume();
    this.wait();
  }

  private quietest(): Speaker {
    let [quietest] = this.resting;
    for (const each of this.resting) if (this.saidBy(each) < this.saidBy(quietest)) quietest = each;
    this.least = Math.max(this.least, this.saidBy(quietest));
    return quietest;
  }
}

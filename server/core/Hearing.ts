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
  private readonly resting = new Set<Speaker>();

  /** One more of them, with the stream that brings what is said. */
  add(speaker: Speaker, stream: NodeJS.ReadableStream): void {
    this.rest(speaker);
    stream.on('data', (bytes: Buffer) => {
      if (bytes.length > MUCH) this.rest(speaker);
    });
  }

  private rest(speaker: Speaker): void {
    speaker.pause();
    if (this.resting.size === 0) setImmediate(() => this.goOn());
    this.resting.add(speaker);
  }

  private goOn(): void {
    const [next] = this.resting;
    this.resting.delete(next);
    next.resume();
    if (this.resting.size > 0) setImmediate(() => this.goOn());
  }
}

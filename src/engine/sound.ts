import { loadFile } from './loader';
import { perform } from './synth/perform';
import type { Score } from './synth/Score';
import { RATE } from './synth/timbres';

/** Seconds for a short fade. Without it, a sound that starts or stops in the middle of a wave would click. */
const FADE = 0.04;
/** Seconds that the audio clock may need to start. */
const LONGEST_START = 1;
/**
 * Number of samples that are copied in one step. To copy a whole piece of music at once would delay frames on a slow
 * phone.
 */
const SLICE = 2 ** 16;

let context: AudioContext | undefined;

/** Whether the player has tapped the page. Browsers play no sound before the first tap. */
let tapped = false;
const firstTap = new Promise<void>((resolve) => {
  // Browsers start sound only inside the handler of a tap, and some accept only one of these events. Some need another
  // tap after a phone call, so the listeners stay.
  const onTap = () => {
    tapped = true;
    wake();
    resolve();
  };
  for (const moment of ['pointerdown', 'pointerup', 'touchend', 'keydown'])
    window.addEventListener(moment, onTap, true);
});

function wake(): void {
  try {
    // Uses the sample rate in which scores are computed. A piece of music then takes half the memory, and a loop has no
    // gap.
    context ??= new AudioContext({ sampleRate: RATE });
    if (!document.hidden) void context.resume();
  } catch {
    // The browser's settings forbid sound, so the game is silent.
  }
}

document.addEventListener('visibilitychange', () => {
  if (document.hidden) void context?.suspend();
  else void context?.resume();
});

/** Sounds with a common volume. */
class SoundGroup {
  /** Sounds that are ready to play. The one that was not used for the longest time comes first. */
  private readonly ready = new Map<string, Promise<AudioBuffer | null>>();
  private output?: GainNode;
  private loudness = 1;
  private silent = false;

  constructor(
    /** Download priority of the sound files. Lower numbers load first, and pictures have 1. */
    readonly priority: number,
    /** Seconds in which a stopped sound fades out. */
    readonly fade: number,
    /** Limit on the number of sounds that stay in memory. */
    private readonly kept: number,
  ) {}

  get volume(): number {
    return this.loudness;
  }
  set volume(value: number) {
    this.loudness = value;
    this.adjust();
  }
  get muted(): boolean {
    return this.silent;
  }
  set muted(value: boolean) {
    this.silent = value;
    this.adjust();
  }

  /** Returns the samples of a sound, or null if it cannot be loaded. */
  async get(url: string, priority = this.priority): Promise<AudioBuffer | null> {
    const sound = this.ready.get(url) ?? read(url, priority).catch(() => null);
    this.ready.delete(url);
    this.ready.set(url, sound);
    if (this.ready.size > this.kept) this.ready.delete(this.ready.keys().next().value!);
    const buffer = await sound;
    // Removes a failed load, so that the next call tries again.
    if (!buffer && this.ready.get(url) === sound) this.ready.delete(url);
    return buffer;
  }

  connect(source: AudioNode): void {
    if (!this.output) {
      this.output = new GainNode(source.context);
      this.output.connect(source.context.destination);
      this.adjust();
    }
    source.connect(this.output);
  }

  private adjust(): void {
    if (this.output) this.output.gain.value = this.silent ? 0 : this.loudness;
  }
}

/**
 * Music fades out while the next piece starts. Three pieces stay in memory: for a place, for a story there and for a
 * fight.
 */
export const music = new SoundGroup(2, 0.8, 3);
export const effects = new SoundGroup(0, FADE, 32);

/** One playing sound. It starts when its file has loaded. If the file is missing, it ends at once. */
export class SoundChannel {
  stopped = false;
  /** Resolves when the sound has ended or was stopped. */
  readonly end: Promise<void>;
  private finish!: () => void;
  private paused = false;
  private buffer: AudioBuffer | null = null;
  private source?: AudioBufferSourceNode;
  private fader?: GainNode;
  /** The position in the sound at the time `since`, in seconds. */
  private position = 0;
  /** The time of the audio clock when the sound was last started. */
  private since = 0;

  constructor(
    readonly url: string,
    private readonly group: SoundGroup,
    /** How many times the sound plays; 0 means without end. */
    public loops = 1,
    private readonly rate = 1,
  ) {
    this.end = new Promise((resolve) => {
      this.finish = resolve;
    });
    void this.load();
  }

  stop(): void {
    if (this.stopped) return;
    this.stopped = true;
    this.silence();
    this.finish();
  }

  pause(): void {
    if (this.paused) return;
    this.paused = true;
    if (!this.source || !this.buffer) return;
    this.position += (this.source.context.currentTime - this.since) * this.rate;
    this.position %= this.buffer.duration;
    this.silence();
  }

  resume(): void {
    if (!this.paused) return;
    this.paused = false;
    this.start();
  }

  private async load(): Promise<void> {
    // Before the player's first tap, music waits. Effects are skipped, because otherwise they would all play together
    // at that tap.
    if (!tapped && this.group === effects) return this.stop();
    this.buffer = await this.group.get(this.url);
    await firstTap;
    if (this.buffer && context) this.start();
    else this.stop();
  }

  private start(): void {
    const { buffer, rate, position, loops } = this;
    if (!buffer || !context || this.paused || this.stopped) return;
    const source = new AudioBufferSourceNode(context, { buffer, playbackRate: rate, loop: loops === 0 });
    this.fader = new GainNode(context);
    if (position > 0) fade(this.fader, 0, 1, FADE);
    this.group.connect(source.connect(this.fader));
    source.onended = () => this.onEnded();
    source.start(0, position);
    this.source = source;
    this.since = context.currentTime;
    if (loops > 0) this.watchClock(source);
  }

  /**
   * Ends the sound after its duration if the audio clock does not run, as on a device without sound output. Waits while
   * the page is hidden.
   */
  private watchClock(source: AudioBufferSourceNode): void {
    const { currentTime } = source.context;
    const left = (source.buffer!.duration - this.position) / this.rate - (currentTime - this.since);
    setTimeout(() => {
      if (this.source !== source) return;
      const isStill = source.context.currentTime === currentTime && !document.hidden;
      if (isStill) this.onEnded();
      else this.watchClock(source);
    }, Math.max(left, LONGEST_START) * 1000);
  }

  private onEnded(): void {
    this.position = 0;
    if (--this.loops > 0) this.start();
    else this.stop();
  }

  private silence(): void {
    if (!this.source || !this.fader) return;
    this.source.onended = null;
    fade(this.fader, 1, 0, this.group.fade);
    this.source.stop(this.source.context.currentTime + this.group.fade);
    this.source = this.fader = undefined;
  }
}

function fade({ gain, context }: GainNode, from: number, to: number, seconds: number): void {
  gain.setValueAtTime(from, context.currentTime).linearRampToValueAtTime(to, context.currentTime + seconds);
}

async function read(url: string, priority: number): Promise<AudioBuffer | null> {
  const score = (await loadFile(url, { cache: false, priority })) as Score | null;
  if (!score) return null;
  const channels = await perform(score);
  const buffer = new AudioBuffer({
    length: channels[0].length,
    numberOfChannels: channels.length,
    sampleRate: RATE,
  });
  for (let start = 0; start < buffer.length; start += SLICE) {
    if (start > 0) await new Promise((go) => setTimeout(go));
    for (const [side, samples] of channels.entries())
      buffer.copyToChannel(samples.subarray(start, start + SLICE), side, start);
  }
  return buffer;
}

import { Ticker } from 'pixi.js';
import { EventDispatcher } from './EventDispatcher';
import { Events } from './Events';
import type { Sprite } from './Sprite';
import { Track } from './Track';
import type { AnimationDescription } from './view/ViewDescription';

/** The state of one call of `play`. */
interface Run {
  from: number;
  until: number;
  loop: boolean;
  /**
   * Whether the LABEL event of the first frame must still be sent. It is sent in the next frame, so that the caller can
   * add a listener after `play`.
   */
  starting: boolean;
  /** Whether to pause while the view is not on the stage. */
  needsStage: boolean;
}

/**
 * Plays an animation of a view description. Sends LABEL with the name of each label, and COMPLETE once for each `play`
 * that reaches its end, even if the view is not on the stage. A loop pauses while the view is not on the stage.
 */
export class Timeline extends EventDispatcher {
  /** Milliseconds per frame. */
  interval: number;
  /** Whether to play from the last frame to the first. */
  reversed = false;
  readonly frameCount: number;
  private readonly tracks: readonly Track[];
  private readonly labels: readonly { frame: number; name: string }[];
  private position = 0;
  private run?: Run;

  constructor(
    description: AnimationDescription,
    private readonly view: Sprite,
    nodes: ReadonlyMap<number, Sprite>,
  ) {
    super();
    this.interval = 1000 / description.frameRate;
    this.tracks = description.nodes.flatMap(({ target, keyframes }) => {
      const node = nodes.get(target);
      if (!node) return [];
      return Object.entries(keyframes).map(([property, keys]) => new Track(node, property, keys));
    });
    const keys = description.nodes.flatMap(({ keyframes }) => Object.values(keyframes).flat());
    this.frameCount = 1 + keys.reduce((last, { index }) => Math.max(last, index), 0);
    this.labels = keys
      .flatMap(({ index, label }) => (label ? [{ frame: index, name: label }] : []))
      .sort((one, other) => one.frame - other.frame);
  }

  /** The current frame, as a whole number. */
  get frame(): number {
    return Math.floor(this.position);
  }

  get playing(): boolean {
    return this.run !== undefined;
  }

  /**
   * Plays from one frame or label to another. Without `from` and `until`, plays all frames in the direction that
   * `reversed` sets.
   */
  play(from?: number | string, loop = false, until?: number | string): void {
    const last = this.frameCount - 1;
    const first = this.reversed ? last : 0;
    this.stop();
    this.run = {
      // Without `until`, frame 0 means the start of the animation. With `reversed`, this is the last frame.
      from: this.frameOf(from === 0 && until === undefined ? first : (from ?? first)),
      until: this.frameOf(until ?? (this.reversed ? 0 : last)),
      loop,
      starting: true,
      needsStage: loop,
    };
    this.show(this.run.from);
    this.wake();
  }

  /** Plays as soon as the view is on the stage, unless `play` or `stop` is called before. */
  playWhenShown(loop: boolean): void {
    this.play(undefined, loop);
    this.run!.needsStage = true;
  }

  /** Stops at the current frame, without a COMPLETE event. */
  stop(): void {
    this.run = undefined;
    Ticker.shared.remove(this.tick, this);
    this.view.off(Events.DISPLAY, this, this.wake);
  }

  gotoAndStop(frame: number | string): void {
    this.stop();
    this.show(this.frameOf(frame));
  }

  private wake(): void {
    Ticker.shared.add(this.tick, this);
  }

  private tick(ticker: Ticker): void {
    const { run } = this;
    if (!run) return;
    if (run.needsStage && !this.view.displayed) {
      Ticker.shared.remove(this.tick, this);
      this.view.once(Events.DISPLAY, this, this.wake);
      return;
    }
    run.needsStage = run.loop;
    let left = ticker.deltaMS / this.interval;
    while (left > 0 && this.run === run) left = this.advance(run, left);
  }

  /**
   * Plays a number of frames, but not beyond the end. Returns how many are left to play in the next round of a loop.
   */
  private advance(run: Run, frames: number): number {
    const before = this.position;
    const toEnd = run.until - before;
    const step = Math.min(frames, Math.abs(toEnd));
    this.show(step === Math.abs(toEnd) ? run.until : before + Math.sign(toEnd) * step);
    this.tellLabels(run, before);
    if (this.run !== run || this.position !== run.until) return 0;
    if (!run.loop) {
      this.stop();
      this.event(Events.COMPLETE);
    } else if (run.from !== run.until) {
      this.position = run.from;
      run.starting = true;
      return frames - step;
    }
    return 0;
  }

  private tellLabels(run: Run, before: number): void {
    const [low, high] = [before, this.position].sort((one, other) => one - other);
    const reached = this.labels.filter(
      ({ frame }) => frame >= low && frame <= high && (frame !== before || run.starting),
    );
    run.starting = false;
    if (run.until < before) reached.reverse();
    for (const { name } of reached) if (this.run === run) this.event(Events.LABEL, name);
  }

  private show(position: number): void {
    this.position = position;
    for (const track of this.tracks) track.show(position);
  }

  private frameOf(frame: number | string): number {
    const place = typeof frame === 'number' ? frame : this.labels.find(({ name }) => name === frame)?.frame;
    return Math.min(Math.max(place ?? 0, 0), this.frameCount - 1);
  }
}

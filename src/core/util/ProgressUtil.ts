import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';

type Segment = readonly [from: number, to: number];

/** A progress bar. Its mask moves in from the left, and the bar fills up. */
export class ProgressUtil {
  /** How full the bar is, from 0 to 1. During an animation, the value from before. */
  currPer?: number;

  constructor(
    /** The bar's mask. */
    public ui: Sprite | null,
    readonly maxWidth: number,
  ) {}

  set(share: number): void {
    this.currPer = Math.min(1, Math.max(0, share));
    this.place(this.currPer);
  }

  /**
   * Animates the bar up to `toPer`. With `loop`, the bar first fills completely that many times, and starts again from
   * 0 each time. The speed is constant. `totalTime` is the time in seconds for `toPer` = 1; a smaller `toPer` takes
   * less. Resolves at the end, but never if the animation is stopped.
   */
  async increase(toPer: number, loop = 0, totalTime = 1): Promise<void> {
    if (!this.ui || this.currPer === undefined) return;
    if (Tween.isMoving(this.ui)) this.currPer = this.ui.x / this.maxWidth + 1;
    Tween.clearAll(this.ui);
    const total = 1 - this.currPer + loop;
    const segments: Segment[] = [[this.currPer, loop > 0 ? 1 : toPer]];
    for (let turn = 1; turn < loop; turn++) segments.push([0, 1]);
    if (loop > 0) segments.push([0, toPer]);
    await new Promise<void>((resolve) => this.run(segments, total / totalTime, resolve));
  }

  destroy(): void {
    if (this.ui) Tween.clearAll(this.ui);
    this.ui = null;
  }

  private run([segment, ...rest]: readonly Segment[], speed: number, done: () => void): void {
    if (!segment || !this.ui) {
      done();
      return;
    }
    const [from, to] = segment;
    const reached = () => {
      this.currPer = to;
      this.run(rest, speed, done);
    };
    this.place(from);
    if (to > from) {
      const time = ((to - from) / speed) * 1000;
      Tween.to<Sprite>(this.ui, { x: (to - 1) * this.maxWidth }, time, undefined, reached);
    } else {
      this.place(to);
      reached();
    }
  }

  private place(share: number): void {
    if (this.ui) this.ui.x = (share - 1) * this.maxWidth;
  }
}

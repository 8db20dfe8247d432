/*
 * Draws the track and thumb of a scroll bar and turns presses on them into values. The bar calls
 * `follow` after changes to its value, limits or size, and the drawing is made again from the
 * bar's state. A drag only sets the value of the bar, which then calls `follow`, so no thumb
 * position is stored.
 */
import { onPressAndMove } from './onPressAndMove';
import type { SpriteEvent } from './PointerInput';
import type { ScrollBar } from './ScrollBar';
import { Sprite } from './Sprite';

const THICKNESS = 10;
const SHORTEST = 30;
const TRACK_COLOR = '#f3d9ae';
const COLOR = '#c98f55';

/** The visible part of a scroll bar: a track, and a thumb that the player can drag. */
export class ScrollThumb extends Sprite {
  private shownLength = 0;

  constructor(private readonly bar: ScrollBar) {
    super();
    onPressAndMove(this, (event) => this.drag(event));
  }

  /** Visible length of the scrolled content. It determines the length of the thumb. */
  set pageLength(length: number) {
    this.shownLength = length;
    this.follow();
  }

  /**
   * The share is clamped, so the thumb stays in the track while an elastic drag is beyond a limit.
   */
  follow(): void {
    const { bar, graphics, length } = this;
    const thumb = this.thumbLength;
    const range = bar.max - bar.min;
    const start = range > 0 ? Math.min(Math.max((bar.value - bar.min) / range, 0), 1) * (length - thumb) : 0;
    graphics.clear();
    if (bar.isVertical) {
      this.size(THICKNESS, length);
      graphics.roundRect(0, 0, THICKNESS, length, THICKNESS / 2).fill(TRACK_COLOR);
      graphics.roundRect(1, start, THICKNESS - 2, thumb, THICKNESS / 2).fill(COLOR);
    } else {
      this.size(length, THICKNESS);
      graphics.roundRect(0, 0, length, THICKNESS, THICKNESS / 2).fill(TRACK_COLOR);
      graphics.roundRect(start, 1, thumb, THICKNESS - 2, THICKNESS / 2).fill(COLOR);
    }
  }

  private get length(): number {
    return this.bar.isVertical ? this.bar.height : this.bar.width;
  }

  private get thumbLength(): number {
    const { bar, shownLength, length } = this;
    // A page of 100 with limits 0 and 300 gives a quarter of the track.
    const share = shownLength > 0 ? shownLength / (shownLength + bar.max - bar.min) : 0.2;
    return Math.min(length, Math.max(SHORTEST, length * share));
  }

  private drag(event: SpriteEvent): void {
    const { bar, length, thumbLength } = this;
    const point = this.globalToLocal(event.stageX, event.stageY);
    const start = (bar.isVertical ? point.y : point.x) - thumbLength / 2;
    // Needed because setting an unchanged value returns early and would let a glide go on.
    bar.stopScroll();
    bar.value = bar.min + (start / Math.max(1, length - thumbLength)) * (bar.max - bar.min);
  }
}

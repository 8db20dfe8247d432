/*
 * Turns a pointer position into a number, and that number into a knob position. A drag assigns its
 * result to `value`, whose setter stores it, moves the knob through `arrange` and reports a
 * change. The limits are applied on reading, so the order of setting them and the value does not
 * affect the final value.
 */
import { Events } from './Events';
import { Image } from './Image';
import { onPressAndMove } from './onPressAndMove';
import type { SpriteEvent } from './PointerInput';
import { Sprite } from './Sprite';

const KNOB_RADIUS = 14;

/** A slider that sets a number. Sends CHANGE for each new value, and END when the knob is released. */
export class HSlider extends Sprite {
  /** Step between two values. */
  tick = 1;
  private readonly track = this.addChild(new Image());
  private readonly knob = this.addChild(new Sprite());
  private lowest = 0;
  private highest = 100;
  /**
   * The value as it was set, before limiting. A wish of 150 reads as 100 while the maximum is 100,
   * and as 150 once the maximum is 200.
   */
  private wished = 0;

  constructor() {
    super();
    this.knob.graphics.circle(0, 0, KNOB_RADIUS).fill('#fff9ea').stroke({ color: '#b97a45', width: 3 });
    this.on(Events.RESIZE, this, this.arrange);
    onPressAndMove(
      this,
      (event) => this.drag(event),
      () => this.event(Events.END),
    );
  }

  /** The picture of the track. */
  get skin(): string {
    return this.track.skin;
  }
  set skin(skin: string) {
    this.track.skin = skin;
  }
  get sizeGrid(): string {
    return this.track.sizeGrid;
  }
  set sizeGrid(value: string) {
    this.track.sizeGrid = value;
  }

  get min(): number {
    return this.lowest;
  }
  set min(value: number) {
    this.lowest = value;
    this.arrange();
  }
  get max(): number {
    return this.highest;
  }
  set max(value: number) {
    this.highest = value;
    this.arrange();
  }
  get value(): number {
    return Math.min(Math.max(this.wished, this.lowest), this.highest);
  }
  set value(value: number) {
    const before = this.value;
    this.wished = value;
    this.arrange();
    if (this.value !== before) this.event(Events.CHANGE);
  }

  /** The slider also receives presses beyond both ends of the track, because half of the knob lies there. */
  override hitsSelf(x: number, y: number): boolean {
    return x >= -KNOB_RADIUS && x < this.width + KNOB_RADIUS && y >= 0 && y < this.height;
  }

  private arrange(): void {
    const { track, knob, width, height } = this;
    if (this.hasOwnWidth) track.width = width;
    if (this.hasOwnHeight) track.height = height;
    const range = this.highest - this.lowest;
    knob.pos(range > 0 ? ((this.value - this.lowest) / range) * width : 0, height / 2);
  }

  /**
   * Counts steps from the lower limit. With limits 10 and 20 and a tick of 4, a pointer at 0.7 of
   * the width gives 1.75, rounded to 2 steps, so 18. At the right end, 3 steps make 12, which is
   * cut to 10, so 20 can be reached.
   */
  private drag(event: SpriteEvent): void {
    const share = this.globalToLocal(event.stageX, event.stageY).x / this.width;
    const steps = Math.round((share * (this.highest - this.lowest)) / this.tick);
    this.value = this.lowest + Math.min(Math.max(steps * this.tick, 0), this.highest - this.lowest);
  }
}

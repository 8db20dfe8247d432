/*
 * Draws a slice of a circle and takes hits only inside it. The two angles may come in either
 * order, because drawing and hit test both start from the smaller one.
 */
import type { Graphics } from 'pixi.js';
import { Circle } from './Circle';

/** A sector of a circle between two angles. They are in degrees, clockwise from the right. */
export class Pie extends Circle {
  private start = 0;
  private end = 0;

  get startAngle(): number {
    return this.start;
  }
  set startAngle(value: number) {
    this.start = value;
    this.draw();
  }
  get endAngle(): number {
    return this.end;
  }
  set endAngle(value: number) {
    this.end = value;
    this.draw();
  }

  override hitsSelf(x: number, y: number): boolean {
    const angle = (Math.atan2(y, x) * 180) / Math.PI;
    // `atan2` returns -180 to 180, so the distance from the smaller angle is wrapped into one
    // turn. For a pie from 270 to 360, a point at -45 gives -315, then 45, which is within the
    // sweep of 90.
    const fromStart = (((angle - Math.min(this.start, this.end)) % 360) + 360) % 360;
    return super.hitsSelf(x, y) && fromStart <= Math.abs(this.end - this.start);
  }

  protected override trace(graphics: Graphics): void {
    const sweep = Math.abs(this.end - this.start);
    if (sweep >= 360) super.trace(graphics);
    if (sweep === 0 || sweep >= 360) return;
    const from = (Math.min(this.start, this.end) * Math.PI) / 180;
    graphics
      .moveTo(0, 0)
      .arc(0, 0, this.radius, from, from + (sweep * Math.PI) / 180)
      .closePath();
  }
}

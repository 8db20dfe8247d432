/*
 * Draws a circle from one stored radius, which the hit test also uses, so the area that takes taps
 * matches the drawing.
 */
import type { Graphics } from 'pixi.js';
import { Shape } from './Shape';

/** A circle around the node's origin. */
export class Circle extends Shape {
  private reach = 0;

  get radius(): number {
    return this.reach;
  }
  set radius(value: number) {
    this.reach = value;
    this.draw();
  }

  /**
   * The edge counts as a hit: with radius 5, the point (3, 4) is inside.
   */
  override hitsSelf(x: number, y: number): boolean {
    return Math.hypot(x, y) <= this.reach;
  }

  protected override trace(graphics: Graphics): void {
    graphics.circle(0, 0, this.reach);
  }
}

/*
 * Uses the same size for drawing and for hits.
 */
import type { Graphics } from 'pixi.js';
import { Shape } from './Shape';

/** A rectangle of the node's size. */
export class Rect extends Shape {
  override hitsSelf(x: number, y: number): boolean {
    // With a width of 10, x = 0 hits and x = 10 does not.
    return x >= 0 && y >= 0 && x < this.width && y < this.height;
  }

  protected override trace(graphics: Graphics): void {
    graphics.rect(0, 0, this.width, this.height);
  }
}

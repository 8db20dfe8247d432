/*
 * Draws one stroke whose end is set by two numbers; each setter redraws at once.
 */
import type { Graphics } from 'pixi.js';
import { Shape } from './Shape';

/** A straight line from the node's origin to (`toX`, `toY`). */
export class Line extends Shape {
  private endX = 0;
  private endY = 0;

  get toX(): number {
    return this.endX;
  }
  set toX(value: number) {
    this.endX = value;
    this.draw();
  }
  get toY(): number {
    return this.endY;
  }
  set toY(value: number) {
    this.endY = value;
    this.draw();
  }

  /**
   * The line itself is not hit at any position, not even on the stroke.
   */
  override hitsSelf(): boolean {
    return false;
  }

  protected override trace(graphics: Graphics): void {
    graphics.moveTo(0, 0).lineTo(this.endX, this.endY);
  }
}

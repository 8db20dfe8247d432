/*
 * Draws a polygon from a text of coordinates and tests hits against the same outline.
 */
import { type Graphics, Polygon } from 'pixi.js';
import { Shape } from './Shape';

export class Poly extends Shape {
  private outline = new Polygon();

  /** The corners as "x,y,x,y,…". */
  get points(): string {
    return this.outline.points.join();
  }
  set points(value: string) {
    // "0,0,8,0,8,6" becomes six numbers, the corners of a triangle.
    this.outline = new Polygon(value.split(',').map(Number));
    this.draw();
  }

  override hitsSelf(x: number, y: number): boolean {
    return this.outline.contains(x, y);
  }

  protected override trace(graphics: Graphics): void {
    graphics.poly(this.outline.points);
  }
}

import type { Graphics } from 'pixi.js';
import { Sprite } from './Sprite';

/** A shape that is filled, outlined or both. Without colors it is invisible, but works as a mask or hit area. */
export abstract class Shape extends Sprite {
  private fill = '';
  private line = '';
  private thickness = 1;

  constructor() {
    super();
    // Without this, PixiJS uses an extra draw call for each shape with many points, such as a circle.
    this.graphics.context.batchMode = 'batch';
  }

  get fillColor(): string {
    return this.fill;
  }
  set fillColor(color: string) {
    this.fill = color;
    this.draw();
  }
  get lineColor(): string {
    return this.line;
  }
  set lineColor(color: string) {
    this.line = color;
    this.draw();
  }
  get lineWidth(): number {
    return this.thickness;
  }
  set lineWidth(width: number) {
    this.thickness = width;
    this.draw();
  }

  protected draw(): void {
    const { graphics } = this;
    graphics.clear();
    this.trace(graphics);
    if (this.fill) graphics.fill(this.fill);
    else if (!this.line) graphics.fill({ color: 0, alpha: 0 });
    if (this.line && this.thickness > 0) graphics.stroke({ color: this.line, width: this.thickness });
  }

  /** Adds the outline of the shape to the drawing. */
  protected abstract trace(graphics: Graphics): void;

  abstract override hitsSelf(x: number, y: number): boolean;

  protected override resized(): void {
    this.draw();
    super.resized();
  }
}

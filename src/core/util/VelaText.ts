import { Label } from '#engine/Label';

/** A label that can measure its lines. Not in use yet. */
export class VelaText extends Label {
  /** Sum of the widths of all lines. */
  getWidth(): number {
    return this.lineWidths.reduce((sum, width) => sum + width, 0);
  }
}

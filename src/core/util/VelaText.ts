import { Label } from '#engine/Label';

export class VelaText extends Label {
  /** The widths of all lines together. */
  getWidth(): number {
    return this.lineWidths.reduce((sum, width) => sum + width, 0);
  }
}

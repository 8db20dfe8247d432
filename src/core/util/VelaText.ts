import { Label } from '#engine/Label';

export class VelaText extends Label {
  /** Sum of the widths of all lines. */
  getWidth(): number {
    return this.lineWidths.reduce((sum, width) => sum + width, 0);
  }
}

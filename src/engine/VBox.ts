/*
 * Stacks children by their scaled heights, with `space` between them. Positions go through
 * `positionByEdges`, so mirrored children and shifted pivots still line up.
 */
import { positionByEdges } from './edges';
import { LayoutBox } from './LayoutBox';
import type { Sprite } from './Sprite';

/** Places its children one below the other. `align` is left, center or right. */
export class VBox extends LayoutBox {
  protected override lineUp(children: readonly Sprite[]): void {
    const widths = children.map((child) => child.width * Math.abs(child.scaleX));
    const width = this.hasOwnWidth ? this.width : Math.max(0, ...widths);
    let y = 0;
    children.forEach((child, index) => {
      child.y = positionByEdges(0, child.height, child.pivotY, child.scaleY, y)!;
      y += child.height * Math.abs(child.scaleY) + this.space;
      const share = { left: 0, center: 0.5, right: 1 }[this.align];
      if (share === undefined) return;
      // In a width of 100, a centered child 40 wide starts at (100 - 40) * 0.5 = 30.
      child.x = positionByEdges(0, child.width, child.pivotX, child.scaleX, (width - widths[index]) * share)!;
    });
  }
}

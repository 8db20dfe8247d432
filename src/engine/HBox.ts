/*
 * Walks a running left edge `x` through the children and derives their positions from their scaled
 * sizes. `LayoutBox` calls it on each relayout.
 */
import { positionByEdges } from './edges';
import { LayoutBox } from './LayoutBox';
import type { Sprite } from './Sprite';

/** Places its children side by side, from left to right. `align` is top, middle or bottom. */
export class HBox extends LayoutBox {
  protected override lineUp(children: readonly Sprite[]): void {
    const heights = children.map((child) => child.height * Math.abs(child.scaleY));
    const height = this.hasOwnHeight ? this.height : Math.max(0, ...heights);
    let x = 0;
    children.forEach((child, index) => {
      child.x = positionByEdges(0, child.width, child.pivotX, child.scaleX, x)!;
      // A width of 50 at scale -2 with a space of 10 moves the edge by 110.
      x += child.width * Math.abs(child.scaleX) + this.space;
      const share = { top: 0, middle: 0.5, bottom: 1 }[this.align];
      // Without a known alignment, the child keeps its own `y`.
      if (share === undefined) return;
      child.y = positionByEdges(
        0,
        child.height,
        child.pivotY,
        child.scaleY,
        (height - heights[index]) * share,
      )!;
    });
  }
}

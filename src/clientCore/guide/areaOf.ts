import type { Sprite } from '#engine/Sprite';
import type { Area } from './placeTalk';

/**
 * Returns the area of a node on the stage. Animated figures have no size of their own, so the size of their drawing
 * counts.
 */
export function areaOf(node: Sprite): Area {
  const { x, y, width, height } = node.hasOwnWidth
    ? { x: 0, y: 0, width: node.width, height: node.height }
    : node.container.getLocalBounds().rectangle;
  const from = node.localToGlobal(x, y);
  const to = node.localToGlobal(x + width, y + height);
  return {
    x: Math.min(from.x, to.x),
    y: Math.min(from.y, to.y),
    width: Math.abs(to.x - from.x),
    height: Math.abs(to.y - from.y),
  };
}

import type { Sprite } from '#engine/Sprite';
import type { Area } from './placeTalk';

/** Where a node is seen on the stage. A figure has no size of its own, so it is as large as it is painted. */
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

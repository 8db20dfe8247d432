import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';

/** The index of the first node whose middle is within reach of the pointer, or -1. */
export function firstWithin(
  nodes: readonly Sprite[],
  reach: number,
  { stageX, stageY }: SpriteEvent,
): number {
  return nodes.findIndex((node) => {
    const { x, y } = node.globalToLocal(stageX, stageY);
    return Math.hypot(x - node.width / 2, y - node.height / 2) < reach;
  });
}

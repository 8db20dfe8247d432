import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { followPointer } from './followPointer';

/**
 * Drags a node with the pointer from a press until the release. The node moves by whole pixels, and its position is not
 * limited.
 */
export function dragFreely(owner: object, node: Sprite, press: SpriteEvent, end = () => {}): void {
  const { x, y } = node;
  followPointer(owner, press, () => ({
    move: ({ stageX, stageY }) =>
      node.pos(x + Math.round(stageX - press.stageX), y + Math.round(stageY - press.stageY)),
    end,
  }));
}

import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { followPointer } from './followPointer';

/**
 * Moves a node with the pointer of a press until that is released. The node moves by whole pixels, without any
 * limits.
 */
export function dragFreely(owner: object, node: Sprite, press: SpriteEvent, end = () => {}): void {
  const { x, y } = node;
  followPointer(owner, press, () => ({
    move: ({ stageX, stageY }) =>
      node.pos(x + Math.round(stageX - press.stageX), y + Math.round(stageY - press.stageY)),
    end,
  }));
}

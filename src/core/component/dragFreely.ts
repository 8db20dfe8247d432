import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { followPointer } from './followPointer';

/** Lets a node follow the pointer of a press by whole pixels and without bounds, until that is released. */
export function dragFreely(owner: object, node: Sprite, press: SpriteEvent, end = () => {}): void {
  const { x, y } = node;
  followPointer(owner, press, () => ({
    move: ({ stageX, stageY }) =>
      node.pos(x + Math.round(stageX - press.stageX), y + Math.round(stageY - press.stageY)),
    end,
  }));
}

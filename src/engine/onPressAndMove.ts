import { Events } from './Events';
import type { SpriteEvent } from './PointerInput';
import type { Sprite } from './Sprite';
import { stage } from './stage';

/**
 * Calls `move` for a press on the node and for each move of that finger, even outside the node. Calls `release` when
 * the finger is lifted.
 */
export function onPressAndMove(node: Sprite, move: (event: SpriteEvent) => void, release?: () => void): void {
  const hold = { touchId: -1 };
  const follow = (event: SpriteEvent) => {
    if (event.touchId === hold.touchId) move(event);
  };
  const end = (event?: SpriteEvent) => {
    if (event && event.touchId !== hold.touchId) return;
    stage.offAllCaller(hold);
    release?.();
  };
  node.on(Events.MOUSE_DOWN, hold, (event: SpriteEvent) => {
    event.stopPropagation();
    hold.touchId = event.touchId;
    stage.on(Events.MOUSE_MOVE, hold, follow);
    stage.on(Events.MOUSE_UP, hold, end);
    move(event);
  });
  node.on(Events.UNDISPLAY, hold, () => stage.offAllCaller(hold));
}

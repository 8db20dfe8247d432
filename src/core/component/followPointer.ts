import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import { stage } from '#engine/stage';
import { cleanUpNow, onCleanup } from '../base/lifetime';

export interface PointerFollower {
  move(event: SpriteEvent): void;
  /** Called when the finger is lifted, anywhere on the stage. Not called for a cancelled touch. */
  drop?(event: SpriteEvent): void;
  /** Always called last: after a drop, after a cancelled touch, or when the owner closes. */
  end(): void;
}

const following = new WeakSet<object>();

/**
 * Follows the pointer after a press until it is released, for example to drag a node. Each owner follows only one
 * pointer at a time: for a second finger, `begin` is not called.
 */
export function followPointer(owner: object, press: SpriteEvent, begin: () => PointerFollower): void {
  if (following.has(owner)) return;
  const follower = begin();
  following.add(owner);
  stage.on(Events.MOUSE_MOVE, follower, (event: SpriteEvent) => {
    if (event.touchId === press.touchId) follower.move(event);
  });
  stage.on(Events.MOUSE_UP, follower, (event: SpriteEvent) => {
    if (event.touchId !== press.touchId) return;
    try {
      if (event.native.type === 'pointerup') follower.drop?.(event);
    } finally {
      cleanUpNow(owner, following);
    }
  });
  onCleanup(owner, following, () => {
    following.delete(owner);
    stage.offAllCaller(follower);
    follower.end();
  });
}

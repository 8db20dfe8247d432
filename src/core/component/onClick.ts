import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { handleTap } from './busy';

/**
 * Sets the action for taps on the node, and replaces an earlier action of the same caller. If the action returns a
 * promise, the node is busy until the promise settles. Screens call this as `this.onClick`.
 */
export function onClick(node: Sprite, caller: unknown, act: () => unknown): void {
  node.on(Events.CLICK, caller, handleTap, [node, () => act.call(caller)]);
}

export function offClick(node: Sprite, caller: unknown): void {
  node.off(Events.CLICK, caller, handleTap);
}

import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { tap } from './busy';

/**
 * Says what a tap on the node does, in place of what that caller said before. The node is busy for as long as the
 * promise that the action returns. Screens have this as `this.onClick`.
 */
export function onClick(node: Sprite, caller: unknown, act: () => unknown): void {
  node.on(Events.CLICK, caller, tap, [node, () => act.call(caller)]);
}

export function offClick(node: Sprite, caller: unknown): void {
  node.off(Events.CLICK, caller, tap);
}

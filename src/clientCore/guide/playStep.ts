import type { GuideTarget } from '#core/guide/guide';
import { Events } from '#engine/Events';
import type { Point } from '#engine/Point';
import { hitTest, SpriteEvent } from '#engine/PointerInput';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

/** Simulates a tap on a target, for developers who let the guide play by itself. */
export function playStep(target: NonNullable<GuideTarget>): void {
  const tapped = target instanceof Sprite ? target : target.guideRealTarget;
  const listener = target instanceof Sprite ? target : target.cell;
  if (!tapped.displayed) return;
  const point = tapped.localToGlobal(tapped.width / 2, tapped.height / 2);
  const handled = [Events.CLICK, Events.MOUSE_DOWN].find((type) => listener.hasListener(type));
  // If the target has no listener, tap the stage. A node around or below the target then handles the tap. This is so
  // for items on a map and for nodes that only mark an area.
  if (handled) send(handled, tapped, point, [listener]);
  else tapAt(point);
}

/** Simulates a tap at this place of the stage. */
export function tapAt(point: Point): void {
  const path: Sprite[] = [];
  for (let node = hitTest(stage, point); node; node = node.parent) path.push(node);
  for (const type of [Events.MOUSE_DOWN, Events.MOUSE_UP, Events.CLICK]) send(type, path[0], point, path);
}

function send(type: string, target: Sprite, { x, y }: Point, listeners: readonly Sprite[]): void {
  const event = new SpriteEvent(type, target, x, y, new PointerEvent('pointerup'));
  for (const listener of listeners) {
    event.currentTarget = listener;
    listener.event(type, event);
  }
}

import type { GuideTarget } from '#core/guide/guide';
import { Events } from '#engine/Events';
import { SpriteEvent } from '#engine/PointerInput';
import { Sprite } from '#engine/Sprite';

/** Acts on a target as a tap would, for developers who let the guide play itself. */
export function playStep(target: NonNullable<GuideTarget>): void {
  const tapped = target instanceof Sprite ? target : target.guideRealTarget;
  const listener = target instanceof Sprite ? target : target.cell;
  if (!tapped.displayed) return;
  const type = listener.hasListener(Events.CLICK) ? Events.CLICK : Events.MOUSE_DOWN;
  const { x, y } = tapped.localToGlobal(tapped.width / 2, tapped.height / 2);
  const event = new SpriteEvent(type, tapped, x, y, new PointerEvent('pointerup'));
  event.currentTarget = listener;
  listener.event(type, event);
}

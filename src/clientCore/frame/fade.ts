import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';

const DURATION = 200;

/** Lets a view vanish, deaf to taps from now on. */
export function fadeOut(view: Sprite): void {
  fade(view, 0);
}

export function fadeIn(view: Sprite): void {
  fade(view, 1);
}

/** Gives a view that has faded, or is about to, its full presence at once. */
export function makeWhole(view: Sprite): void {
  Tween.clearAll(view);
  view.alpha = 1;
  view.mouseEnabled = true;
}

function fade(view: Sprite, alpha: number): void {
  Tween.clearAll(view);
  view.mouseEnabled = alpha > 0;
  Tween.to(view, { alpha }, DURATION);
}

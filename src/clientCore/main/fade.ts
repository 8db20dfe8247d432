import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';

const DURATION = 200;

/** Fades a view out. The view ignores taps from now on. */
export function fadeOut(view: Sprite): void {
  fade(view, 0);
}

export function fadeIn(view: Sprite): void {
  fade(view, 1);
}

/** Shows a view fully and at once, even if it has faded out or is still fading. */
export function showFully(view: Sprite): void {
  Tween.clearAll(view);
  view.alpha = 1;
  view.mouseEnabled = true;
}

function fade(view: Sprite, alpha: number): void {
  Tween.clearAll(view);
  view.mouseEnabled = alpha > 0;
  Tween.to(view, { alpha }, DURATION);
}

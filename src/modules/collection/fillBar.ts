import type { Sprite } from '#engine/Sprite';

/** Moves the bar's mask, which is as long as the bar, so that the given share is visible. */
export function fillBar(mask: Sprite, have: number, total: number): void {
  mask.x = ((total > 0 ? have / total : 0) - 1) * mask.width;
}

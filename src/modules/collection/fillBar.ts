import type { Sprite } from '#engine/Sprite';

/** Moves a bar's mask, which is as long as the bar, so that this share of it shows. */
export function fillBar(mask: Sprite, have: number, total: number): void {
  mask.x = ((total > 0 ? have / total : 0) - 1) * mask.width;
}

/*
 * Computes a tip's place from the stage bounds of its owner, and keeps the computation as the
 * tip's `fitStage`, so that a later call measures the owner and the stage afresh.
 */
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

const GAP = 10;

/** Places a tip to the right of its owner, or on another side if there is no room. */
export function placeBeside(owner: Sprite, tip: Sprite): void {
  tip.fitStage = () => {
    const { x, y } = roomBeside(owner, tip);
    tip.pos(x, y);
  };
  tip.fitStage();
}

function roomBeside(owner: Sprite, { width, height }: Sprite): { x: number; y: number } {
  const start = owner.localToGlobal(0, 0);
  const end = owner.localToGlobal(owner.width, owner.height);
  // In a mirrored owner the local origin lies on the right or at the bottom, so the corners are
  // sorted first.
  const [left, right] = [Math.min(start.x, end.x), Math.max(start.x, end.x)];
  const [top, bottom] = [Math.min(start.y, end.y), Math.max(start.y, end.y)];
  const within = (value: number, most: number) => Math.min(Math.max(value, GAP), most - GAP);
  const x = within((left + right - width) / 2, stage.width - width);
  const y = within((top + bottom - height) / 2, stage.height - height);
  const spots = [
    { x: right + GAP, y },
    { x: left - GAP - width, y },
    { x, y: top - GAP - height },
    { x, y: bottom + GAP },
  ];
  const fits = (spot: { x: number; y: number }) =>
    spot.x >= 0 && spot.x + width <= stage.width && spot.y >= 0 && spot.y + height <= stage.height;
  // If no side has room, the tip lies over its owner, centred as far as the margin `GAP` allows.
  return spots.find(fits) ?? { x, y };
}

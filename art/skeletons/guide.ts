import { HAND } from '../miniGame/demonstrations';
import { type Prop, seen, show } from '../miniGame/show';
import { disc } from '../svg';
import { keys } from './clips';
import type { SkeletonDrawing } from './SkeletonDrawing';

/** A hand that presses on a point and drags from there. */
export function draggingHand(folder: string): SkeletonDrawing {
  const DURATION = 48;
  const pressed = { scaleX: 0.85, scaleY: 0.85 };
  const poses = keys(
    { frame: 0, y: 16 },
    { frame: 8, ...pressed },
    { frame: 28, x: 90, y: -30, ...pressed },
    { frame: DURATION, x: 90, y: -30, ...pressed },
  );
  return show(folder, 'play', DURATION, [{ body: HAND, poses, alphas: seen(1, DURATION - 4, 4) }]);
}

/** Rings that spread from the target of a tap, and leave it visible. */
export function ripples(folder: string): SkeletonDrawing {
  const [DURATION, LIFE] = [36, 24];
  const ring = (start: number): Prop => ({
    body: disc(0, 0, 50, 'none', '#FFD966', 8) + disc(0, 0, 50, 'none', '#FFFFFF', 4),
    poses: keys(
      { frame: start, scaleX: 0.35, scaleY: 0.35 },
      { frame: start + LIFE, scaleX: 1.2, scaleY: 1.2 },
    ),
    alphas: seen(start, start + LIFE, 8),
  });
  return show(folder, 'play', DURATION, [ring(1), ring(10)]);
}

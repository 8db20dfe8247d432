import { disc, place, round } from '../svg';
import { SkeletonBuilder } from './SkeletonBuilder';
import type { SkeletonDrawing } from './SkeletonDrawing';

const DURATION = 96;
const STEP = 8;
const CLOUDS = 3;
const RISE = { x: 16, y: -58 };

/** Smoke from the roof of a busy workshop, as an endless loop. */
export function smoke(folder: string): SkeletonDrawing {
  const troupe = new SkeletonBuilder(folder);
  const cloud = disc(-9, 4, 10, '#FFFFFF') + disc(9, 5, 9, '#FFFFFF') + disc(1, -4, 12, '#FFFFFF');
  const costume = troupe.addPicture(place(cloud, { scale: 1.4 }));
  for (let index = 0; index < CLOUDS; index++) troupe.addPart(costume, flight((index * DURATION) / CLOUDS));
  return troupe.build(DURATION);
}

/** Path of one cloud. It leaves the roof at the frame `start`, and fades until the loop comes back to this frame. */
function flight(start: number) {
  const frames = Array.from({ length: DURATION / STEP + 1 }, (_, index) => index * STEP);
  const way = (frame: number) => ((frame - start + DURATION) % DURATION) / DURATION;
  return {
    poses: frames.map((frame) => ({
      frame,
      x: round(RISE.x * way(frame)),
      y: round(RISE.y * way(frame)),
      scaleX: round(0.25 + way(frame) * 0.75),
      scaleY: round(0.25 + way(frame) * 0.75),
    })),
    alphas: frames.map((frame) => ({ frame, alpha: round(Math.min(way(frame) * 5, 1 - way(frame)) * 0.9) })),
  };
}

/*
 * Draws one cloud of three discs and gives it to four parts, which start small together, spread to
 * their targets and fade out by frame 24.
 */
import { disc, place } from '../svg';
import { keys } from './clips';
import { SkeletonBuilder, sized } from './SkeletonBuilder';
import type { SkeletonDrawing } from './SkeletonDrawing';

const DURATION = 24;
/** Target and size of each small cloud. */
const CLOUDS = [
  { x: -30, y: -6, size: 0.8 },
  { x: 28, y: -4, size: 0.9 },
  { x: -12, y: -14, size: 1.1 },
  { x: 14, y: -12, size: 0.7 },
];

/** Cloud of dust for a figure that takes off. */
export function puff(folder: string): SkeletonDrawing {
  const troupe = new SkeletonBuilder(folder);
  const cloud = disc(-8, 3, 9, '#FFFDF4') + disc(8, 3, 9, '#FFFDF4') + disc(0, -3, 11, '#FFFFFF');
  const costume = troupe.addPicture(place(cloud, { scale: 1.4 }));
  for (const { x, y, size } of CLOUDS) {
    // The first pose names no place and only the last one does, so the clouds part on the way. The
    // 0.7 at frame 8 keeps them dense before they vanish.
    troupe.addPart(costume, {
      poses: keys(sized(0, 0.3), { ...sized(DURATION, size), x, y }),
      alphas: [
        { frame: 0, alpha: 0.85 },
        { frame: 8, alpha: 0.7 },
        { frame: DURATION, alpha: 0 },
      ],
    });
  }
  return troupe.build(DURATION);
}

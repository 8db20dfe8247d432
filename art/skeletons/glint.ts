import { glow, oval, place, round, shape } from '../svg';
import { keys } from './clips';
import { SkeletonBuilder, sized } from './SkeletonBuilder';
import type { SkeletonDrawing } from './SkeletonDrawing';

const DURATION = 72;
/** Position, start and size of each twinkle. */
const TWINKLES = [
  { x: -44, y: -22, at: 0, size: 0.8 },
  { x: 40, y: -34, at: 18, size: 1 },
  { x: 48, y: 22, at: 36, size: 0.7 },
  { x: -36, y: 30, at: 54, size: 0.9 },
];

/** Soft light behind a thing that players can collect. */
export function glint(folder: string): SkeletonDrawing {
  const light = glow(
    [
      [0, '#FFFFFF', 0.95],
      [0.45, '#FFF3B0', 0.7],
      [1, '#FFE48A', 0],
    ],
    { x: 0.5, y: 0.5, radius: 0.5 },
  );
  const star = 'M0 -13 C2 -3 3 -2 13 0 C3 2 2 3 0 13 C-2 3 -3 2 -13 0 C-3 -2 -2 -3 0 -13 Z';
  const troupe = new SkeletonBuilder(folder);
  troupe.addPart(troupe.addPicture(light.definition + oval(0, 0, 62, 62, light.url)), {
    poses: keys({ frame: 0 }, sized(DURATION / 2, 1.14), { frame: DURATION }),
  });
  const twinkle = troupe.addPicture(
    place(shape(star, ['#FFFFFF', '#FFEFA0'], '#F2BE4A', 1.4), { scale: 1.4 }),
  );
  for (const { x, y, at, size } of TWINKLES)
    troupe.addPart(twinkle, { bone: { x, y, scaleX: size, scaleY: size }, alphas: blink(at) });
  return troupe.build(DURATION);
}

const blink = (at: number) =>
  [0, 12, 24, 36, 48, 60, DURATION].map((frame) => {
    const phase = ((frame - at + DURATION) % DURATION) / DURATION;
    return { frame, alpha: round(Math.max(0, Math.sin(phase * 2 * Math.PI))) };
  });

import type { AnimationData } from '#engine/skeleton/SkeletonData';
import { SkeletonBuilder } from '../skeletons/SkeletonBuilder';
import type { SkeletonDrawing } from '../skeletons/SkeletonDrawing';
import { round } from '../svg';

/** Keyframe of a sprite. The sprite moves evenly to the next keyframe, unless `ease` names another motion. */
export interface Keyframe {
  frame: number;
  x?: number;
  y?: number;
  turn?: number;
  size?: number;
  /** Vertical scale relative to `size`. */
  tall?: number;
  alpha?: number;
  ease?: string;
}

/** A drawing round the point 0, 0, and its keyframes. It is invisible before the first and after the last. */
export type Sprite = readonly [body: string, ...way: Keyframe[]];

/** An effect with a single clip, which ends with the last sprite. */
export function effectOfSprites(
  folder: string,
  sprites: Sprite[],
  labels: AnimationData['labels'] = [],
): SkeletonDrawing {
  const troupe = new SkeletonBuilder(folder);
  const duration = Math.max(...sprites.map(([, ...way]) => way.at(-1)!.frame));
  for (const [body, ...way] of sprites) {
    const [first, last] = [way[0], way.at(-1)!];
    const moments = [
      ...(first.frame > 1 ? [{ ...first, frame: 0, alpha: 0 }] : []),
      ...(first.frame > 0 ? [{ ...first, frame: first.frame - 1, alpha: 0 }] : []),
      ...way,
      ...(last.frame < duration ? [{ ...last, frame: last.frame + 1, alpha: 0 }] : []),
    ];
    troupe.addPart(troupe.addPicture(body), {
      poses: moments.map(({ frame, x = 0, y = 0, turn = 0, size = 1, tall = 1, ease }) => ({
        frame,
        x: round(x),
        y: round(y),
        rotation: round(turn),
        scaleX: round(size),
        scaleY: round(size * tall),
        ease,
      })),
      alphas: moments.map(({ frame, alpha = 1 }) => ({ frame, alpha })),
    });
  }
  return troupe.build(duration, labels);
}

export const times = (count: number, make: (index: number) => Sprite): Sprite[] =>
  Array.from({ length: count }, (_, index) => make(index));

/** Returns numbers from -1 to 1 that look random, but are the same on each call. */
export const scatter = (index: number) => Math.sin(index * 2.4 + index * index * 0.9 + 1);

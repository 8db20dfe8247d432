import type { AnimationData } from '#engine/skeleton/SkeletonData';
import type { Puppet } from '../skeletons/Puppet';
import { Troupe } from '../skeletons/Troupe';
import { round } from '../svg';

/** Where a sprite is at a frame. It glides evenly to the next moment, unless `ease` says how. */
export interface Moment {
  frame: number;
  x?: number;
  y?: number;
  turn?: number;
  size?: number;
  /** Its height as a share of its size. */
  tall?: number;
  alpha?: number;
  ease?: string;
}

/** A drawing round the point 0, 0 and its way. It cannot be seen before its first moment or after its last. */
export type Sprite = readonly [body: string, ...way: Moment[]];

/** An effect of one clip, as long as its last sprite lasts. */
export function reel(folder: string, sprites: Sprite[], labels: AnimationData['labels'] = []): Puppet {
  const troupe = new Troupe(folder);
  const duration = Math.max(...sprites.map(([, ...way]) => way.at(-1)!.frame));
  for (const [body, ...way] of sprites) {
    const [first, last] = [way[0], way.at(-1)!];
    const moments = [
      ...(first.frame > 1 ? [{ ...first, frame: 0, alpha: 0 }] : []),
      ...(first.frame > 0 ? [{ ...first, frame: first.frame - 1, alpha: 0 }] : []),
      ...way,
      ...(last.frame < duration ? [{ ...last, frame: last.frame + 1, alpha: 0 }] : []),
    ];
    troupe.actor(troupe.costume(body), {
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
  return troupe.perform(duration, labels);
}

export const times = (count: number, make: (index: number) => Sprite): Sprite[] =>
  Array.from({ length: count }, (_, index) => make(index));

/** Numbers from -1 to 1 that follow each other without a pattern to be seen. */
export const scatter = (index: number) => Math.sin(index * 2.4 + index * index * 0.9 + 1);

import type { SkeletonDrawing } from '../skeletons/SkeletonDrawing';
import { effectOfSprites } from './effectOfSprites';
import { LOOPS } from './loops';
import { cast, flash, healing, missile, slash, storm } from './skills';

/** Number of the first effect. From here on, each of the five elements has three effects, in the order of `SHAPES`. */
const FIRST = 51001;
const SHAPES = [missile, storm, healing];
const ELEMENTS = 5;

/** Returns the effect for a name in the skill and buff tables. */
export function battleEffect(folder: string, name: string): SkeletonDrawing | undefined {
  const index = Number(name) - FIRST;
  if (index >= 0 && index < SHAPES.length * ELEMENTS)
    return SHAPES[index % SHAPES.length](folder, Math.floor(index / SHAPES.length) + 1);
  const [, kind, element] = /^(slash|cast)([1-5])$/.exec(name) ?? [];
  if (kind) return (kind === 'slash' ? slash : cast)(folder, Number(element));
  if (name === 'flash') return flash(folder);
  const loop = LOOPS[name.replace('buff', '')];
  return loop && effectOfSprites(folder, loop());
}

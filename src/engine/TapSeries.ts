import type { Place, Sprite } from './Sprite';
import { isInARow } from './sight';

/** How far apart, in stage pixels, two taps of a series lie at most. */
const SPREAD = 60;

/**
 * Taps at one place, one soon after the other, by somebody who taps on without looking what has come to lie there. What
 * takes deliberate taps alone is reached by such a series only if all of it went there.
 */
export class TapSeries {
  private last?: { place: Place; time: number; aim?: WeakRef<Sprite> };

  /** Whether a tap there would go on from something else. */
  strays(path: readonly Sprite[], place: Place, time: number): boolean {
    const aim = aimOf(path);
    return !!aim && this.isContinuedBy(place, time) && this.last?.aim?.deref() !== aim;
  }

  goOn(path: readonly Sprite[], place: Place, time: number): void {
    const aim = this.strays(path, place, time) ? undefined : aimOf(path);
    this.last = { place, time, aim: aim && new WeakRef(aim) };
  }

  private isContinuedBy({ x, y }: Place, time: number): boolean {
    const { last } = this;
    return !!last && isInARow(last.time, time) && Math.hypot(x - last.place.x, y - last.place.y) <= SPREAD;
  }
}

const aimOf = (path: readonly Sprite[]) => path.find((node) => node.isDeliberate);

import type { Place, Sprite } from './Sprite';
import { haveReacted } from './sight';

/** How far apart, in stage pixels, two taps of a series lie at most. */
const SPREAD = 60;
/** How many times as long as a reaction a rest takes that ends the series, and how long somebody taps on by mistake. */
const [REST, LONGEST_MISTAKE] = [2, 7];

interface Tap {
  place: Place;
  time: number;
  /** What takes deliberate taps alone, if the whole series went there. */
  aim?: WeakRef<Sprite>;
  /** Which row of it, where that is a list. */
  row?: unknown;
  /** When the series began to go astray. */
  astray?: number;
}

/**
 * Taps at one place, one soon after the other, by somebody who taps on without looking what has come to lie there. What
 * takes deliberate taps alone is reached by such a series only if all of it went there, or if it does not end.
 */
export class TapSeries {
  private last?: Tap;

  /** Whether a tap there would go on from something else. */
  strays(path: readonly Sprite[], place: Place, time: number): boolean {
    const aim = aimOf(path);
    if (!aim || !this.last || !this.isContinuedBy(place, time)) return false;
    const { astray = time, row } = this.last;
    const isSame = this.last.aim?.deref() === aim && row === aim.rowOf(path[0]);
    return !isSame && !haveReacted(astray, time, LONGEST_MISTAKE);
  }

  goOn(path: readonly Sprite[], place: Place, time: number): void {
    const aim = aimOf(path);
    const astray = this.strays(path, place, time) ? (this.last?.astray ?? time) : undefined;
    const met = astray === undefined ? aim : undefined;
    this.last = { place, time, astray, aim: met && new WeakRef(met), row: met?.rowOf(path[0]) };
  }

  private isContinuedBy({ x, y }: Place, time: number): boolean {
    const { last } = this;
    if (!last || haveReacted(last.time, time, REST)) return false;
    return Math.hypot(x - last.place.x, y - last.place.y) <= SPREAD;
  }
}

const aimOf = (path: readonly Sprite[]) => path.find((node) => node.isDeliberate);

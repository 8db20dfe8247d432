import { distance } from './LastTap';
import type { Place, Sprite } from './Sprite';
import { haveReacted } from './sight';

/** How far apart, in stage pixels, two taps of a series lie at most. Whoever goes further means what lies there. */
const SPREAD = 40;
/** How many times as long as a reaction a rest takes that ends the series, and how long it takes to see what a tap has done. */
const [REST, LOOK] = [2, 1.25];

/** The nodes under a tap, from the one hit up to the stage. */
type Path = readonly Sprite[];

interface Tap {
  place: Place;
  time: number;
  /** Whether a path leads to what was tapped. */
  leadsThere(path: Path): boolean;
  /** Whether it hit nothing that takes deliberate taps alone. */
  isHarmless: boolean;
  /** Whether it did nothing, though the player had seen what it hit. */
  isRefused: boolean;
  /** Whether the series had gone on from something that has gone, and has hit nothing on purpose since. */
  isAstray: boolean;
}

/**
 * Taps at one place, one soon after the other. While what was tapped still lies there, the next tap is meant for what it
 * hits. Once that has gone, the player may be tapping on without looking what has come to lie there instead: the series
 * does not reach what takes deliberate taps alone. Whoever has looked and taps there once more means it.
 */
export class TapSeries {
  private last?: Tap;
  /** What takes deliberate taps alone and has taken the last one. */
  private spender?: WeakRef<Sprite>;

  constructor(private readonly pathAt: (place: Place) => Path) {}

  /** Whether a tap there would go on from something that has gone, to what takes deliberate taps alone. */
  strays(path: Path, place: Place, time: number): boolean {
    const { last } = this;
    const aim = aimOf(path);
    if (!last || !aim || !this.isAstray(place, time)) return false;
    const isAgain = last.isRefused && last.leadsThere(path);
    if (aim.needsLook || isAgain) return !haveReacted(last.time, time, 1);
    // Whoever draws and taps the prize away may draw once more as soon as they have seen it go.
    const isBack = last.isHarmless && aim === this.spender?.deref();
    return !isBack || !haveReacted(last.time, time, LOOK);
  }

  /** Takes the next tap into account, and tells whether it strays. */
  goOn(path: Path, place: Place, time: number): boolean {
    const strays = this.strays(path, place, time);
    const aim = aimOf(path);
    const isMeant = aim !== undefined && !strays;
    const isNew = path.some((node) => node.isNewTo(time));
    if (isMeant && !isNew) this.spender = new WeakRef(aim);
    this.last = {
      place,
      time,
      leadsThere: recognize(path),
      isHarmless: !aim,
      isRefused: strays && !isNew,
      isAstray: !isMeant && this.isAstray(place, time),
    };
    return strays;
  }

  /** Whoever drags, or stops what glides, looks at it. */
  end(): void {
    this.last = undefined;
  }

  private isAstray(place: Place, time: number): boolean {
    const { last } = this;
    if (!last || haveReacted(last.time, time, REST) || distance(place, last.place) > SPREAD) return false;
    return last.isAstray || !last.leadsThere(this.pathAt(last.place));
  }
}

const aimOf = (path: Path) => path.find((node) => node.isDeliberate || node.needsLook);

/** What takes deliberate taps alone is one thing, or one for each row where it is a list. */
function recognize(path: Path): (now: Path) => boolean {
  const wasDeliberate = aimOf(path) !== undefined;
  const thing = new WeakRef(aimOf(path) ?? path[0]);
  const row = aimOf(path)?.rowOf(path[0]);
  return (now) => {
    const aim = aimOf(now);
    if ((aim !== undefined) !== wasDeliberate) return false;
    return (aim ?? now[0]) === thing.deref() && aim?.rowOf(now[0]) === row;
  };
}

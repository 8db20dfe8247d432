import { distance } from './LastTap';
import { hasTimeToReact } from './reactionTime';
import type { Place, Sprite } from './Sprite';

/**
 * Limit on the distance between two taps of a series, in stage pixels. A tap further away was aimed at something
 * else.
 */
const SPREAD = 40;
/**
 * Times in a series of taps, as a number of reaction times. A pause of `PAUSE` ends the series. The player needs
 * `TIME_TO_SEE` to see what a tap has done.
 */
const [PAUSE, TIME_TO_SEE] = [2, 1.25];

/** The nodes under a tap, from the one hit up to the stage. */
type Path = readonly Sprite[];

interface Tap {
  place: Place;
  time: number;
  /** Whether a tap on this path would hit the same target. */
  hitsSameTarget(path: Path): boolean;
  /** Whether the tap hit no protected node. */
  isHarmless: boolean;
  /** Whether the tap was ignored although the player had had time to see its target. */
  wasIgnored: boolean;
  /** Whether a target of the series has disappeared, and no protected node has accepted a tap since then. */
  hasLostTarget: boolean;
}

/**
 * Taps that follow each other quickly at one place. If their target disappears, the player may go on tapping without
 * looking at what lies there now. Protected nodes (`isDeliberate`, `ignoresExtraTaps`) ignore such accidental taps,
 * until the player makes a pause or tries the same node again.
 */
export class TapSeries {
  private last?: Tap;
  /** The protected node that last accepted a tap. */
  private lastProtected?: WeakRef<Sprite>;

  constructor(private readonly pathAt: (place: Place) => Path) {}

  /** Whether a tap would be accidental: the target of the series has gone, and the tap would hit a protected node. */
  isAccidental(path: Path, place: Place, time: number): boolean {
    const { last } = this;
    const protectedNode = protectedNodeIn(path);
    if (!last || !protectedNode || !this.hasLostTarget(place, time)) return false;
    const isRetry = last.wasIgnored && last.hitsSameTarget(path);
    if (protectedNode.ignoresExtraTaps || isRetry) return !hasTimeToReact(last.time, time, 1);
    // A protected node accepts taps again sooner after a tap on an unprotected one. For example, the player closes the
    // prize of a lottery and then plays again.
    const isNextDraw = last.isHarmless && protectedNode === this.lastProtected?.deref();
    return !isNextDraw || !hasTimeToReact(last.time, time, TIME_TO_SEE);
  }

  /** Adds the next tap to the series. Returns whether it is accidental. */
  addTap(path: Path, place: Place, time: number): boolean {
    const isAccidental = this.isAccidental(path, place, time);
    const protectedNode = protectedNodeIn(path);
    const isAccepted = protectedNode !== undefined && !isAccidental;
    const isNew = path.some((node) => node.hasJustChanged(time));
    if (isAccepted && !isNew) this.lastProtected = new WeakRef(protectedNode);
    this.last = {
      place,
      time,
      hitsSameTarget: targetCheckFor(path),
      isHarmless: !protectedNode,
      wasIgnored: isAccidental && !isNew,
      hasLostTarget: !isAccepted && this.hasLostTarget(place, time),
    };
    return isAccidental;
  }

  /**
   * Ends the series after a drag, or after a press that has stopped a scrolling list. The player has then looked at the
   * screen, so the next tap is not accidental.
   */
  end(): void {
    this.last = undefined;
  }

  private hasLostTarget(place: Place, time: number): boolean {
    const { last } = this;
    if (!last || hasTimeToReact(last.time, time, PAUSE) || distance(place, last.place) > SPREAD) return false;
    return last.hasLostTarget || !last.hitsSameTarget(this.pathAt(last.place));
  }
}

const protectedNodeIn = (path: Path) => path.find((node) => node.isDeliberate || node.ignoresExtraTaps);

/**
 * Returns a function that checks whether a later tap hits the same target. In a protected list, each row is a target.
 */
function targetCheckFor(path: Path): (now: Path) => boolean {
  const wasDeliberate = protectedNodeIn(path) !== undefined;
  const target = new WeakRef(protectedNodeIn(path) ?? path[0]);
  const row = protectedNodeIn(path)?.rowKeyOf(path[0]);
  return (now) => {
    const protectedNode = protectedNodeIn(now);
    if ((protectedNode !== undefined) !== wasDeliberate) return false;
    return (protectedNode ?? now[0]) === target.deref() && protectedNode?.rowKeyOf(now[0]) === row;
  };
}

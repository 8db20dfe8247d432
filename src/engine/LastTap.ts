import type { Place, Sprite } from './Sprite';

/** Milliseconds within which a second tap may still belong to the first. */
const DOUBLE_TAP = 300;
/** How far apart the two may lie, in stage pixels: anywhere at all, and on a whole screen that was tapped. */
const REACH = { anywhere: 30, onScreen: 150 };
/** What is no higher, or no wider, is a button, a cell or a row, and the two may lie anywhere on it. */
const LARGEST_BUTTON = 400;

/**
 * Remembers what was tapped, so that the second tap of a double tap does nothing to whatever has taken its place
 * meanwhile. A quick series on one button goes on, as long as that button stays where it is and says the same. What a
 * tap has uncovered lay there all along, and a button that it has used up looks as before: neither is new to the eye.
 */
export class LastTap {
  /** Whether the same tap again, in a hurry, is not meant as a second one. */
  countsOnce = false;
  /** When all that it asked for at once was done: nobody has seen more of it before. */
  private end = Number.POSITIVE_INFINITY;
  private readonly node: WeakRef<Sprite>;
  private readonly meaning: unknown[];
  /** Where the button or cell belongs to a list. */
  private readonly list?: WeakRef<Sprite>;
  private readonly row: unknown;
  private readonly corners: readonly [Place, Place];
  /** What has a shape of its own, such as a flower, leaves room for others that stand close to it. */
  private readonly isRectangle: boolean;

  constructor(
    node: Sprite,
    private readonly place: Place,
    private readonly hitAt: (place: Place) => Sprite,
  ) {
    this.node = new WeakRef(node);
    this.meaning = meaningOf(node);
    const list = ancestorsOf(node).find((each) => each.rowOf(node) !== undefined);
    this.list = list && new WeakRef(list);
    this.row = list?.rowOf(node);
    const { width, height } = node;
    this.corners = [node.localToGlobal(0, 0), node.localToGlobal(width, height)];
    this.isRectangle = [0, width - 1].every((x) => [0, height - 1].every((y) => node.hitsSelf(x, y)));
  }

  /** Whoever has dragged before the release has not tapped. */
  endsAt(place: Place): boolean {
    return distance(this.place, place) <= REACH.anywhere;
  }

  /** Whether what it asked for at once is still being done. */
  get isUnderWay(): boolean {
    return this.end === Number.POSITIVE_INFINITY;
  }

  finish(): void {
    this.end = performance.now();
  }

  /** Whether a tap that began then and there, and would hit that, was meant for what is no longer to be tapped. */
  isEchoedBy(time: number, place: Place, hit = this.hitAt(place)): boolean {
    const isOver = time - this.end > DOUBLE_TAP && !this.hasJustTakenEffect(time);
    if (isOver || !this.isNear(place)) return false;
    if (this.isStill(hit)) return this.countsOnce;
    if (this.isInOtherRow(hit)) return false;
    const there = this.hitAt(this.place);
    // Who has missed a button tries again, and two buttons may lie close together.
    if (this.isStill(there)) return false;
    // A card that looks otherwise now has its buttons where they were.
    const hasStayed = there === this.node.deref() || this.isInSameRow(there);
    return hit === there || !hasStayed || distance(this.place, place) <= REACH.anywhere;
  }

  /** A slow reply has taken the button away. One that goes by the tap itself, as a closing screen's, is seen to go. */
  private hasJustTakenEffect(time: number): boolean {
    return this.countsOnce && this.isOnButton && (this.node.deref()?.hasJustGone(time) ?? false);
  }

  private isNear(place: Place): boolean {
    const away = distance(this.place, place);
    if (away <= REACH.anywhere) return true;
    if (!this.isRectangle || !isBetween(place, this.corners)) return false;
    return away <= REACH.onScreen || this.isOnButton;
  }

  private get isOnButton(): boolean {
    const [one, other] = this.corners;
    return Math.min(Math.abs(one.x - other.x), Math.abs(one.y - other.y)) <= LARGEST_BUTTON;
  }

  /** A list knows itself for which of its rows a tap is. */
  private isInOtherRow(node: Sprite): boolean {
    const row = this.list?.deref()?.rowOf(node);
    return row !== undefined && row !== this.row;
  }

  private isInSameRow(node: Sprite): boolean {
    return this.row !== undefined && this.list?.deref()?.rowOf(node) === this.row;
  }

  private isStill(node: Sprite): boolean {
    if (node !== this.node.deref()) return false;
    return meaningOf(node).every((each, index) => each === this.meaning[index]);
  }
}

export function distance(one: Place, other: Place): number {
  return Math.hypot(one.x - other.x, one.y - other.y);
}

function isBetween({ x, y }: Place, [one, other]: readonly [Place, Place]): boolean {
  return (x - one.x) * (x - other.x) <= 0 && (y - one.y) * (y - other.y) <= 0;
}

/** The same button may offer something else a moment later, and the same cell of a list another row. */
function meaningOf(node: Sprite): unknown[] {
  return ancestorsOf(node).map((each) => each.meaningOf(node));
}

/** The node itself comes first, the stage last. */
function ancestorsOf(node: Sprite): Sprite[] {
  return [node, ...(node.parent ? ancestorsOf(node.parent) : [])];
}

import type { Place, Sprite } from './Sprite';

/** Milliseconds within which a second tap counts as part of a double tap. */
const DOUBLE_TAP = 300;
/**
 * Limits on the distance between the two taps of a double tap, in stage pixels. `inSameNode` applies if both taps are
 * inside the bounds of the same large node, and `anywhere` if they are not.
 */
const MAX_DISTANCE = { anywhere: 30, inSameNode: 150 };
/**
 * Limit on the shorter side of a button, cell or row, in stage pixels. Inside such a node, the two taps of a double tap
 * can be any distance apart.
 */
const LARGEST_BUTTON = 400;

/**
 * Remembers the last tap and decides whether the next one is the accidental second half of a double tap. Such a tap
 * must not hit a node that the first tap has uncovered, by closing a screen or removing a button. That node itself has
 * not changed, so `hasJustChanged` does not protect it. Quick taps on the same unchanged button all count.
 */
export class LastTap {
  /**
   * Whether to ignore the second tap of a double tap even if the button has not changed, for example because it would
   * pay again.
   */
  ignoresRepeat = false;
  /**
   * When the click handlers of the tap had finished. The time for a double tap starts here, because the player could
   * not see the effect of the tap before.
   */
  private end = Number.POSITIVE_INFINITY;
  private readonly node: WeakRef<Sprite>;
  private readonly actionKeys: unknown[];
  /** The list that contains the tapped button or cell, if any. */
  private readonly list?: WeakRef<Sprite>;
  private readonly row: unknown;
  private readonly corners: readonly [Place, Place];
  /**
   * False if taps hit only a part of the node's bounds, as on a flower. The rest of the bounds may show other nodes.
   */
  private readonly isRectangle: boolean;

  constructor(
    node: Sprite,
    private readonly place: Place,
    private readonly hitAt: (place: Place) => Sprite,
  ) {
    this.node = new WeakRef(node);
    this.actionKeys = actionKeysOf(node);
    const list = ancestorsOf(node).find((each) => each.rowKeyOf(node) !== undefined);
    this.list = list && new WeakRef(list);
    this.row = list?.rowKeyOf(node);
    const { width, height } = node;
    this.corners = [node.localToGlobal(0, 0), node.localToGlobal(width, height)];
    this.isRectangle = [0, width - 1].every((x) => [0, height - 1].every((y) => node.hitsSelf(x, y)));
  }

  /** Whether a release at this place ends a tap. A release further away ends a drag. */
  endsAt(place: Place): boolean {
    return distance(this.place, place) <= MAX_DISTANCE.anywhere;
  }

  /** Whether the click handlers of this tap are still running. */
  get isBeingHandled(): boolean {
    return this.end === Number.POSITIVE_INFINITY;
  }

  finish(): void {
    this.end = performance.now();
  }

  /**
   * Whether to ignore a later tap, because it is the accidental second half of a double tap. `time` is when the later
   * tap began, and `hit` is the node that it would click.
   */
  suppresses(time: number, place: Place, hit = this.hitAt(place)): boolean {
    const isOver = time - this.end > DOUBLE_TAP && !this.hasJustLostButton(time);
    if (isOver || !this.isNear(place)) return false;
    if (this.isUnchanged(hit)) return this.ignoresRepeat;
    if (this.isInOtherRow(hit)) return false;
    const there = this.hitAt(this.place);
    // The first tap's target is still there, so this tap was aimed at something beside it.
    if (this.isUnchanged(there)) return false;
    // If the first tap's target is still there but looks different, a tap on another node counts, unless the two taps
    // are very close to each other.
    const hasStayed = there === this.node.deref() || this.isInSameRow(there);
    return hit === there || !hasStayed || distance(this.place, place) <= MAX_DISTANCE.anywhere;
  }

  /**
   * Whether the tapped button has only just disappeared, because the reply to the first tap was slow. The player may
   * still be tapping on it. If a button disappears immediately, the player has seen that before `DOUBLE_TAP` is over.
   */
  private hasJustLostButton(time: number): boolean {
    return this.ignoresRepeat && this.isOnButton && (this.node.deref()?.wasJustHidden(time) ?? false);
  }

  private isNear(place: Place): boolean {
    const away = distance(this.place, place);
    if (away <= MAX_DISTANCE.anywhere) return true;
    if (!this.isRectangle || !isBetween(place, this.corners)) return false;
    return away <= MAX_DISTANCE.inSameNode || this.isOnButton;
  }

  private get isOnButton(): boolean {
    const [one, other] = this.corners;
    return Math.min(Math.abs(one.x - other.x), Math.abs(one.y - other.y)) <= LARGEST_BUTTON;
  }

  /**
   * Whether the node is in another row of the list than the first tap. Taps on another row count, because the list
   * itself redirects them if its rows have moved.
   */
  private isInOtherRow(node: Sprite): boolean {
    const row = this.list?.deref()?.rowKeyOf(node);
    return row !== undefined && row !== this.row;
  }

  private isInSameRow(node: Sprite): boolean {
    return this.row !== undefined && this.list?.deref()?.rowKeyOf(node) === this.row;
  }

  private isUnchanged(node: Sprite): boolean {
    if (node !== this.node.deref()) return false;
    return actionKeysOf(node).every((each, index) => each === this.actionKeys[index]);
  }
}

export function distance(one: Place, other: Place): number {
  return Math.hypot(one.x - other.x, one.y - other.y);
}

function isBetween({ x, y }: Place, [one, other]: readonly [Place, Place]): boolean {
  return (x - one.x) * (x - other.x) <= 0 && (y - one.y) * (y - other.y) <= 0;
}

/** Returns values that change when a tap on the node would do something else, such as after a change of its label. */
function actionKeysOf(node: Sprite): unknown[] {
  return ancestorsOf(node).map((each) => each.actionKeyOf(node));
}

/** Returns the node and all nodes around it, up to the stage. */
function ancestorsOf(node: Sprite): Sprite[] {
  return [node, ...(node.parent ? ancestorsOf(node.parent) : [])];
}

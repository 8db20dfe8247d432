/** Time between notices that other players' pages can take for long and still run smoothly. */
const EACH_MS = 20;
/** One action is charged at most this many notices, or a player who rearranges a garden would wait for long. */
const MOST_COUNTED = 10;
/** How many charged notices a player may send at once. */
const COUNTED_AHEAD = 100;
/** The same for notices without that maximum: a visitor gets one for each item of a garden. */
const ALL_AHEAD = 6000;

/** Rate limit on the notices that others get about one player's actions. */
export class RateLimit {
  private countedEnd = Number.NEGATIVE_INFINITY;
  private allEnd = Number.NEGATIVE_INFINITY;

  /** Until then the player is paused. */
  get end(): number {
    return Math.max(this.countedEnd, this.allEnd);
  }

  /** Counts an action that sent `notices` notices. */
  add(notices: number): void {
    const now = performance.now();
    const counted = Math.min(notices, MOST_COUNTED);
    this.countedEnd = Math.max(this.countedEnd, now - COUNTED_AHEAD * EACH_MS) + counted * EACH_MS;
    this.allEnd = Math.max(this.allEnd, now - ALL_AHEAD * EACH_MS) + notices * EACH_MS;
  }
}

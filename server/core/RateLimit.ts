/** Time between notices that other players' pages can take for long and still run smoothly. */
const MS_PER_NOTICE = 20;
/** One action is charged at most this many notices, or a player who rearranges a garden would wait for long. */
const MAX_CHARGED_NOTICES = 10;
/** How many charged notices a player may send at once. */
const CHARGED_BURST = 100;
/** The same for notices without that maximum: a visitor gets one for each item of a garden. */
const TOTAL_BURST = 6000;

/** Rate limit on the notices that others get about one player's actions. */
export class RateLimit {
  private chargedEnd = Number.NEGATIVE_INFINITY;
  private totalEnd = Number.NEGATIVE_INFINITY;

  /** Until then the player is paused. */
  get end(): number {
    return Math.max(this.chargedEnd, this.totalEnd);
  }

  /** Counts an action that sent `notices` notices. */
  add(notices: number): void {
    const now = performance.now();
    const counted = Math.min(notices, MAX_CHARGED_NOTICES);
    this.chargedEnd =
      Math.max(this.chargedEnd, now - CHARGED_BURST * MS_PER_NOTICE) + counted * MS_PER_NOTICE;
    this.totalEnd = Math.max(this.totalEnd, now - TOTAL_BURST * MS_PER_NOTICE) + notices * MS_PER_NOTICE;
  }
}

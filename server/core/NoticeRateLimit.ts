/**
 * Average time in milliseconds that a player needs to leave between two notices. At this rate, other players' pages
 * still run smoothly.
 */
const MS_PER_NOTICE = 20;
/** Limit on the notices charged for one action. Otherwise a player who rearranges a garden would be paused for long. */
const MAX_CHARGED_NOTICES = 10;
/** Number of charged notices that a player may send at once. */
const CHARGED_BURST = 100;
/** Number of notices, charged or not, that a player may send at once. Each item that a player moves causes one. */
const TOTAL_BURST = 6000;

/**
 * Limits the rate of notices: push messages that tell other players about one player's actions. A player above the
 * limit is paused.
 */
export class NoticeRateLimit {
  private chargedEnd = Number.NEGATIVE_INFINITY;
  private totalEnd = Number.NEGATIVE_INFINITY;

  /** Time until which the player is paused, as `performance.now()`. */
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

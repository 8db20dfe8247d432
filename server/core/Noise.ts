/** How often others can be told something for long, and their pages still run smoothly. */
const EACH_MS = 20;
/** What one deed tells counts up to so many notices: else a garden that is arranged anew would be followed by a long wait. */
const MOST_COUNTED = 10;
/** A player may be ahead by so many of those. */
const COUNTED_AHEAD = 100;
/** And by so many of all: a visitor is told each item of a garden. */
const ALL_AHEAD = 6000;

/** A rate limit on what others hear of one player's deeds. */
export class Noise {
  private countedEnd = Number.NEGATIVE_INFINITY;
  private allEnd = Number.NEGATIVE_INFINITY;

  /** When the others have had the time that all of it takes, but for what may be ahead. */
  get end(): number {
    return Math.max(this.countedEnd, this.allEnd);
  }

  /** One deed has been told, with so many notices. */
  add(notices: number): void {
    const now = performance.now();
    const counted = Math.min(notices, MOST_COUNTED);
    this.countedEnd = Math.max(this.countedEnd, now - COUNTED_AHEAD * EACH_MS) + counted * EACH_MS;
    this.allEnd = Math.max(this.allEnd, now - ALL_AHEAD * EACH_MS) + notices * EACH_MS;
  }
}

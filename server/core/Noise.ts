/** How often others can be told something for long, and their pages still run smoothly. */
const EACH_MS = 20;
/** A player may be ahead of that by so many deeds, however much each changes. */
const DEEDS_AHEAD = 100;
/** And by so many notices: of a garden that is arranged anew, visitors are told each item. */
const NOTICES_AHEAD = 6000;

/** What others hear of one player's deeds. */
export class Noise {
  private deedsEnd = Number.NEGATIVE_INFINITY;
  private noticesEnd = Number.NEGATIVE_INFINITY;

  /** When the others have had the time that all of it takes, but for what may be ahead. */
  get end(): number {
    return Math.max(this.deedsEnd, this.noticesEnd);
  }

  /** One deed has been told, with so many notices. */
  add(notices: number): void {
    const now = performance.now();
    this.deedsEnd = Math.max(this.deedsEnd, now - DEEDS_AHEAD * EACH_MS) + EACH_MS;
    this.noticesEnd = Math.max(this.noticesEnd, now - NOTICES_AHEAD * EACH_MS) + notices * EACH_MS;
  }
}

/** The flight of a line of text that floats up. */
export interface Rising {
  /** Its middle. */
  readonly x: number;
  readonly width: number;
  /** Where its lower edge is by now. */
  readonly baseline: number;
  /** Pixels a millisecond. */
  readonly speed: number;
  /** Milliseconds until it has gone. */
  readonly timeLeft: number;
}

const LINE_HEIGHT = 38;

/** How much of two lines will lie on each other at worst, in square pixels: some rise faster than others. */
export function overlap(one: Rising, other: Rising): number {
  const across = (one.width + other.width) / 2 - Math.abs(one.x - other.x);
  const gap = one.baseline - other.baseline;
  const lastGap = gap - (one.speed - other.speed) * Math.min(one.timeLeft, other.timeLeft);
  const nearest = gap * lastGap < 0 ? 0 : Math.min(Math.abs(gap), Math.abs(lastGap));
  return Math.max(0, across) * Math.max(0, LINE_HEIGHT - nearest);
}

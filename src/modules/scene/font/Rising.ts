/** The movement of a text that floats up. */
export interface Rising {
  /** The x of its middle. */
  readonly x: number;
  readonly width: number;
  /** The current y of its lower edge. */
  readonly baseline: number;
  /** In pixels per millisecond. */
  readonly speed: number;
  /** Milliseconds until it disappears. */
  readonly timeLeft: number;
}

const LINE_HEIGHT = 38;

/**
 * The largest overlap of two texts during their flight, in square pixels. It changes, as some rise faster than others.
 */
export function overlap(one: Rising, other: Rising): number {
  const across = (one.width + other.width) / 2 - Math.abs(one.x - other.x);
  const gap = one.baseline - other.baseline;
  const lastGap = gap - (one.speed - other.speed) * Math.min(one.timeLeft, other.timeLeft);
  const nearest = gap * lastGap < 0 ? 0 : Math.min(Math.abs(gap), Math.abs(lastGap));
  return Math.max(0, across) * Math.max(0, LINE_HEIGHT - nearest);
}

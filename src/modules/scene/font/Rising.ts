/** The movement of a text that floats up. */
export interface Rising {
  /** The x of the text's middle. */
  readonly x: number;
  readonly width: number;
  /** The current y of the text's lower edge. */
  readonly baseline: number;
  /** The speed upwards, in pixels per millisecond. */
  readonly speed: number;
  /** Milliseconds until the text disappears. */
  readonly timeLeft: number;
}

const LINE_HEIGHT = 38;

/**
 * Returns the largest overlap of two texts during their flight, in square pixels. The overlap changes, as some texts
 * rise faster than others.
 */
export function overlap(one: Rising, other: Rising): number {
  const across = (one.width + other.width) / 2 - Math.abs(one.x - other.x);
  const gap = one.baseline - other.baseline;
  const lastGap = gap - (one.speed - other.speed) * Math.min(one.timeLeft, other.timeLeft);
  const nearest = gap * lastGap < 0 ? 0 : Math.min(Math.abs(gap), Math.abs(lastGap));
  return Math.max(0, across) * Math.max(0, LINE_HEIGHT - nearest);
}

const NOBODY = -1;

/**
 * The places before and after one in a ring of friends, -1 for nobody. Seen from outside the ring, at place -1, these
 * are the last and the first. Who is the only other one comes next.
 */
export function neighboursOf(place: number, length: number): [previous: number, next: number] {
  const others = place < 0 ? length : length - 1;
  const next = others > 0 ? (place + 1) % length : NOBODY;
  const previous = others > 1 ? (Math.max(place, 0) - 1 + length) % length : NOBODY;
  return [previous, next];
}

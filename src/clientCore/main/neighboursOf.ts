const NOBODY = -1;

/**
 * Returns the positions before and after a friend in the list of friends, or -1 for nobody. The list is treated as a
 * ring. For a stranger, at position -1, returns the last and the first friend. If there is only one other friend,
 * returns -1 and that friend's position.
 */
export function neighboursOf(place: number, length: number): [previous: number, next: number] {
  const others = place < 0 ? length : length - 1;
  const next = others > 0 ? (place + 1) % length : NOBODY;
  const previous = others > 1 ? (Math.max(place, 0) - 1 + length) % length : NOBODY;
  return [previous, next];
}

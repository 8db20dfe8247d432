import type { Sprite } from '#engine/Sprite';

/** Finds a thing by its name, or, without one, the whole that holds such things. */
type Find = (thing?: string) => Sprite | null | undefined;

const known = new Map<string, Find>();

/**
 * Lets paths name what belongs to no module: `landmark('player', () => self)` for the own figure, or
 * `landmark('map', (id) => (id ? items.get(id) : layer))`, which answers "map" and "map.100000001" alike.
 */
export function landmark(name: string, find: Find): void {
  known.set(name, find);
}

export function findLandmark(name: string): Find | undefined {
  return known.get(name);
}

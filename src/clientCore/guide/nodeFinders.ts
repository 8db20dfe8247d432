import type { Sprite } from '#engine/Sprite';

/** Finds a node by its name. Without a name, returns the parent of all nodes that can be found. */
type Find = (thing?: string) => Sprite | null | undefined;

const known = new Map<string, Find>();

/**
 * Registers a name with which paths for `findNode` can begin, for nodes that belong to no module. For example,
 * `registerNodeFinder('map', (id) => (id ? items.get(id) : layer))` makes both "map" and "map.100000001" valid.
 */
export function registerNodeFinder(name: string, find: Find): void {
  known.set(name, find);
}

export function getNodeFinder(name: string): Find | undefined {
  return known.get(name);
}

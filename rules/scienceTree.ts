/** The level at which a player may open the tree. */
export const SCIENCE_LEVEL = 20;

/** The value that the client keeps on the server under this id once the player has opened the tree. */
export const SCIENCE_OPENED = { id: 49800002, value: 1 } as const;

/** The red point that is lit while a node can rise. */
export const READY_TO_GROW = 6301;

/** What nodes are good for, by kind. Most are per cent. */
export const SCIENCE = {
  MORE_PLANTS: 1,
  MORE_FLOWERS: 2,
  EXTRA_PRODUCTS: 3,
  DEARER_RARE_FLOWERS: 4,
  MORE_RARE_FLOWERS: 5,
  FEWER_WEEDS: 6,
  FASTER_GROWTH: 7,
  MORE_WATER_FLOWERS: 8,
  MORE_LAND_FLOWERS: 9,
  FASTER_WORK: 10,
  MORE_BEANS: 11,
  MORE_EXPERIENCE: 12,
  DEARER_MATERIALS: 13,
} as const;

/** The values of a node's kinds of effect at its level, in the same order. */
interface NodeEffects {
  kinds: readonly number[];
  values: readonly number[];
}

/** What opened nodes of the science tree add to one kind of effect together. */
export function scienceBonus(nodes: readonly NodeEffects[], kind: number): number {
  return nodes.reduce((sum, { kinds, values }) => sum + (values[kinds.indexOf(kind)] ?? 0), 0);
}

/** Player level at which the science tree can be opened. */
export const SCIENCE_LEVEL = 20;

/** Id and value of the setting that the client stores on the server when the player has opened the tree. */
export const SCIENCE_OPENED = { id: 49800002, value: 1 } as const;

/** Id of the red point for nodes that can be upgraded. */
export const READY_TO_GROW = 6301;

/** Kinds of effects that nodes have. Most of their values are percentages. */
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

/** Effects of one node at its present level. `values` has one value for each kind, in the same order. */
interface NodeEffects {
  kinds: readonly number[];
  values: readonly number[];
}

/** Returns the sum of one kind of effect over all opened nodes. */
export function scienceBonus(nodes: readonly NodeEffects[], kind: number): number {
  return nodes.reduce((sum, { kinds, values }) => sum + (values[kinds.indexOf(kind)] ?? 0), 0);
}

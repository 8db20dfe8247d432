/** Id of the item that waters the tree. */
export const DEW = 1550002;
/** Value of `buildingTypeId` in `manageBuildingUpdate` for the levels of the tree. */
export const TREE_BUILDING_TYPE = 99;
/** Id of the red point for crystals that can be picked. */
export const CRYSTAL_POINT = 2401;
/** Numbers of the places where crystals grow. */
export const SLOTS = Array.from({ length: 15 }, (_, slot) => slot);

/**
 * Ways to water the tree: how much dew each costs, and how many crystals it gives. The request's `flag` is the index.
 */
export const WATERINGS = [
  { dew: 1, crystals: 1 },
  { dew: 10, crystals: 12 },
] as const;

const LEVELS_A_STEP = 5;

/** Whether there is a crystal at a place. `mask` has one bit for each place. */
export const hasCrystal = (mask: number, slot: number) => (mask & (1 << slot)) !== 0;
export const crystalsOf = (mask: number) => SLOTS.filter((slot) => hasCrystal(mask, slot));
export const isFull = (mask: number) => crystalsOf(mask).length === SLOTS.length;

/**
 * Returns the seconds that a crystal takes to grow. `v1` is the basic time. Every five levels of the tree shorten it by
 * `v2` per cent.
 */
export function crystalPeriod(level: number, { v1, v2 }: { v1: number; v2: number }): number {
  return Math.floor(v1 * (1 - (v2 / 100) * Math.floor(level / LEVELS_A_STEP)));
}

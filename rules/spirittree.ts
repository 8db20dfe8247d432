export const DEW = 1550002;
export const TREE_BUILDING_TYPE = 99;
export const CRYSTAL_POINT = 2401;
export const SLOTS = Array.from({ length: 15 }, (_, slot) => slot);

/** By the flag of the request: once, ten times. */
export const WATERINGS = [
  { dew: 1, crystals: 1 },
  { dew: 10, crystals: 12 },
] as const;

const LEVELS_A_STEP = 5;

export const hasCrystal = (mask: number, slot: number) => (mask & (1 << slot)) !== 0;
export const crystalsOf = (mask: number) => SLOTS.filter((slot) => hasCrystal(mask, slot));
export const isFull = (mask: number) => crystalsOf(mask).length === SLOTS.length;

/** The seconds a crystal takes to grow; `v1` is the base and `v2` the percent that each five levels take off. */
export function crystalPeriod(level: number, { v1, v2 }: { v1: number; v2: number }): number {
  return Math.floor(v1 * (1 - (v2 / 100) * Math.floor(level / LEVELS_A_STEP)));
}

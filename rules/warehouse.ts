import { withBonuses } from './bonus';
import { SCIENCE } from './scienceTree';
import { isRareFlower } from './shop';
import type { Row } from './tables';

/** Id of the item that enlarges the warehouse. */
export const EXPANSION_TICKET = 1511002;
/** Capacity from which the warehouse cannot be enlarged any more. */
export const LARGEST_CAPACITY = 9999;

export type WarehouseLevel = Row<'wareHouse'>;

/**
 * Returns the fairy beans for sold materials. `worth` is the sum of their prices in the table. `science` returns the
 * bonus of the science tree for an effect, as a percentage.
 */
export function materialProceeds(id: number, worth: number, science: (effect: number) => number): number {
  return withBonuses(
    worth,
    science(SCIENCE.DEARER_MATERIALS),
    isRareFlower(id) ? science(SCIENCE.DEARER_RARE_FLOWERS) : 0,
  );
}

/** Returns the price in leaves for the materials that the player lacks for a warehouse level. */
export function leavesForLevel(
  { necessities }: WarehouseLevel,
  held: (id: number) => number,
  priceOf: (id: number) => number,
): number {
  return necessities.reduce(
    (sum, { v1: id, v2: need }) => sum + Math.max(0, need - held(id)) * priceOf(id),
    0,
  );
}

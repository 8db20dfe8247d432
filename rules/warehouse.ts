import { withBonuses } from './bonus';
import { SCIENCE } from './scienceTree';
import { isRareFlower } from './shop';
import type { Row } from './tables';

export const EXPANSION_TICKET = 1511002;
/** From this capacity on the warehouse grows no more. */
export const LARGEST_CAPACITY = 9999;

export type WarehouseLevel = Row<'wareHouse'>;

/**
 * Money for sold materials. `worth` is their price in the table, and `science` returns the bonus of the science tree
 * for an effect, as a percentage.
 */
export function materialProceeds(id: number, worth: number, science: (effect: number) => number): number {
  return withBonuses(
    worth,
    science(SCIENCE.DEARER_MATERIALS),
    isRareFlower(id) ? science(SCIENCE.DEARER_RARE_FLOWERS) : 0,
  );
}

/** The leaves that make up for the materials which a player lacks for a level. */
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

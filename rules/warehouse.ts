import { withBonuses } from './bonus';
import { isRareFlower } from './shop';
import type { Row } from './tables';

export const EXPANSION_TICKET = 1511002;
/** From this capacity on the warehouse grows no more. */
export const LARGEST_CAPACITY = 9999;

const DEARER_RARE_FLOWERS = 4;
const DEARER_MATERIALS = 13;

export type WarehouseLevel = Row<'wareHouse'>;

/** What materials of that listed worth fetch; `science` tells the per cents that an effect of the tree adds. */
export function materialProceeds(id: number, worth: number, science: (effect: number) => number): number {
  return withBonuses(worth, science(DEARER_MATERIALS), isRareFlower(id) ? science(DEARER_RARE_FLOWERS) : 0);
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

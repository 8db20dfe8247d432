import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import * as xls from '#core/xls/xls';
import { RARE_KIND } from '#rules/production';

/** Returns the id of the workshop or flower that produces an item, or 0 if none does. */
export function producerOf(itemId: number): number {
  const formulas = xls.get('manageBuildingFormula');
  const makers = xls.get('manageBuildingId')?.getValues() ?? [];
  const maker = makers.find(({ unlock1Formula }) => formulas?.get(unlock1Formula)?.outputItem === itemId);
  return maker?.buildingId ?? 0;
}

/**
 * Returns the id of the card on the production screen where the player can get an item. Flowers have their own cards.
 * The material of a rare flower is on the card of the common flower.
 */
export function productionCardOf(itemId: number): number {
  return SeedFlowerRelateConf.isFlower(itemId)
    ? itemId
    : producerOf(itemId) || producerOf(itemId - RARE_KIND);
}

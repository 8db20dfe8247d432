import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import * as xls from '#core/xls/xls';
import { RARE_KIND } from '#rules/production';

/** The workshop or flower that an item comes from, 0 when none makes it. */
export function makerOf(itemId: number): number {
  const formulas = xls.get('manageBuildingFormula');
  const makers = xls.get('manageBuildingId')?.getValues() ?? [];
  const maker = makers.find(({ unlock1Formula }) => formulas?.get(unlock1Formula)?.outputItem === itemId);
  return maker?.buildingId ?? 0;
}

/** The card of the production screen where an item is had. A flower has one of its own, which brings its rare kind, too. */
export function cardOf(itemId: number): number {
  return SeedFlowerRelateConf.isFlower(itemId) ? itemId : makerOf(itemId) || makerOf(itemId - RARE_KIND);
}

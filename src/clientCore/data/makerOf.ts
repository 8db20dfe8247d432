import * as xls from '#core/xls/xls';

/** The workshop or flower that an item comes from, 0 when none makes it. */
export function makerOf(itemId: number): number {
  const formulas = xls.get('manageBuildingFormula');
  const makers = xls.get('manageBuildingId')?.getValues() ?? [];
  const maker = makers.find(({ unlock1Formula }) => formulas?.get(unlock1Formula)?.outputItem === itemId);
  return maker?.buildingId ?? 0;
}

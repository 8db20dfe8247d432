import * as xls from '#core/xls/xls';

/** What a fairy item can awaken: one role, or for a fairy king one form for each lead role. */
export function awakeningsOf(itemId: number): xls.Row<'awakeBase'>[] {
  return xls
    .get('awakeBase')
    .getValues()
    .filter(({ needCurrency }) => needCurrency === itemId);
}

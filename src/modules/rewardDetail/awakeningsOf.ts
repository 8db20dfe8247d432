import * as xls from '#core/xls/xls';

/**
 * Returns the table rows for the awakenings that need a fairy item: one for a role, or, for a fairy king, one for each
 * lead role.
 */
export function awakeningsOf(itemId: number): xls.Row<'awakeBase'>[] {
  return xls
    .get('awakeBase')
    .getValues()
    .filter(({ needCurrency }) => needCurrency === itemId);
}

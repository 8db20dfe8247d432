import * as xls from '#core/xls/xls';

/** What a fairy item awakens: one role, or as a fairy king a form for each of the lead roles. */
export function awakeningsOf(itemId: number): xls.Row<'awakeBase'>[] {
  return xls
    .get('awakeBase')
    .getValues()
    .filter(({ needCurrency }) => needCurrency === itemId);
}

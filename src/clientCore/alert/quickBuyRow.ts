import * as xls from '#core/xls/xls';

/** Returns the row of the table `shop` that the quick-buy dialog uses for an item, if there is one. */
export function quickBuyRow(id: number): xls.Row<'shop'> | undefined {
  const goods = xls.get('shop').getValues();
  return goods.find(({ itemId, quickSell }) => itemId === id && quickSell === 1);
}

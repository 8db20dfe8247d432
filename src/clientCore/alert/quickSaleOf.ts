import * as xls from '#core/xls/xls';

/** How the shop sells an item to whoever needs it at once; nothing when it doesn't. */
export function quickSaleOf(id: number): xls.Row<'shop'> | undefined {
  const goods = xls.get('shop').getValues();
  return goods.find(({ itemId, quickSell }) => itemId === id && quickSell === 1);
}

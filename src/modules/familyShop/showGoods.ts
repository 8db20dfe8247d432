/*
 * Draws one shop cell from an item's row, its lock reason and the number still left to buy. An
 * empty `lock` means the item is on sale; otherwise the reason, a fixed picture and `???` take the
 * place of its name, icon and price.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { serverTime } from '#core/net/serverClock';
import { StringUtils } from '#core/util/StringUtils';
import type { ViewOf } from '#core/view/viewOf';
import { isTimeLimited } from '#rules/familyShop';
import { type GoodsRow, isDaily, saleOf, unitPrice } from '#rules/goods';
import type { ShopItemUI } from '#ui/familyShop/ShopItemUI';

/** Fills the cell of an item. `lock` is the reason why the item is not sold yet, if there is one. */
export function showGoods(
  cell: ViewOf<typeof ShopItemUI>,
  goods: GoodsRow,
  lock: string,
  left: number,
): void {
  const { itemId, cost, vipDiscount } = goods;
  cell.txName.text = lock || ItemsInfo.getItemName(itemId);
  cell.ico.skin = lock ? 'familyShop/spy.png' : ItemsInfo.getItemIconUrl(itemId);
  cell.iQuality.skin = lock ? 'commonRes/iconType_1.png' : ItemsInfo.getItemIconBg(itemId);
  cell.iLock.visible = lock !== '';
  cell.boxOpen.visible = lock === '';
  cell.iPrice.skin = ItemsInfo.getItemIconUrl(cost.v1);
  cell.txPrice.text = lock ? '???' : unitPrice(goods);
  cell.boxDiscount.visible = vipDiscount < 1;
  // The label counts tenths of the full price: a `vipDiscount` of 0.85 gives 85, then 8.5.
  cell.txDiscount.text = `${Math.round(vipDiscount * 100) / 10}折`;
  cell.txDiscountPrice.text = cost.v2;
  cell.iSellout.visible = left === 0;
  cell.iTime.visible = isTimeLimited(goods);
  cell.txDesc.text = limitText(goods, left);
}

function limitText(goods: GoodsRow, left: number): string {
  // A time limit goes before a purchase limit, so such goods show the time left and no count.
  if (isTimeLimited(goods)) return StringUtils.getDateStr(saleOf(goods)[1] - serverTime());
  // An infinite `left` stands for no limit and gives an empty text.
  return Number.isFinite(left) ? `${isDaily(goods) ? '今日剩余:' : '本周剩余:'}${left}` : '';
}

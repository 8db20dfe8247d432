import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';

/** Whether the player has enough leaves. If not, offers the missing ones for sale. */
export function hasLeaves(price: number): boolean {
  const missing = price - ItemsInfo.getItemNum(MoneyManager.LEAF_MONEY_ID);
  if (missing > 0) void alert.alertQuickBuy(MoneyManager.LEAF_MONEY_ID, missing, true);
  return missing <= 0;
}

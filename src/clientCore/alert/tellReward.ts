import type { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import * as guide from '#core/guide/guide';
import * as alert from './alert';

/** Tells what the player got, but only in passing while a guide runs, which needs the screen. */
export function tellReward(goods: readonly GoodsInfo[]): void {
  if (guide.isRunning()) {
    for (const { itemID, itemNum } of goods)
      alert.showFWords(`恭喜获得 ${ItemsInfo.getItemName(itemID)} x${itemNum}`);
  } else if (goods.length > 0) {
    alert.showReward(goods);
  }
}

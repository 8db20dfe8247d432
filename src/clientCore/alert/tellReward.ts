import type { GoodsInfo } from '#clientCore/data/GoodsInfo';
import * as guide from '#core/guide/guide';
import * as alert from './alert';

/** Tells what the player got, but only in passing while a guide runs, which needs the screen. */
export function tellReward(goods: readonly GoodsInfo[]): void {
  const gains = goods.map(({ itemID: id, itemNum: cnt }) => ({ id, cnt }));
  if (guide.isRunning()) alert.showGains(gains, '恭喜获得 ');
  else alert.showReward(goods);
}

import type { GoodsInfo } from '#clientCore/data/GoodsInfo';
import * as guide from '#core/guide/guide';
import * as alert from './alert';

/**
 * Shows a reward in a panel. While the guide runs, shows it in short messages instead, because a panel would cover the
 * nodes that the guide highlights.
 */
export function tellReward(goods: readonly GoodsInfo[]): void {
  const gains = goods.map(({ itemID: id, itemNum: cnt }) => ({ id, cnt }));
  if (guide.isRunning()) alert.showGains(gains, '恭喜获得 ');
  else alert.showReward(goods);
}

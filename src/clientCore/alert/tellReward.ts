import type { GoodsInfo } from '#clientCore/data/GoodsInfo';
import * as guide from '#core/guide/guide';
import * as alert from './alert';

/**
 * Shows what the player has got: in a panel, or as short messages while the guide runs, because it needs the screen.
 */
export function tellReward(goods: readonly GoodsInfo[]): void {
  const gains = goods.map(({ itemID: id, itemNum: cnt }) => ({ id, cnt }));
  if (guide.isRunning()) alert.showGains(gains, '恭喜获得 ');
  else alert.showReward(goods);
}

import * as alert from '#clientCore/alert/alert';
import { showItem } from '#clientCore/alert/itemViews';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { RedPoint } from '#core/util/RedPoint';
import type { ViewOf } from '#core/view/viewOf';
import type * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import type { SevenRewardRenderUI } from '#ui/activity/render/SevenRewardRenderUI';

/** What follows every claim, also when the window has closed meanwhile. */
export function received(items: readonly pb.Item[], redPoint: number, title = ''): void {
  alert.showReward(GoodsInfo.createArray(items), title);
  void RedPoint.reqRedPointRefresh(redPoint);
}

export function showSlot(
  slot: ViewOf<typeof SevenRewardRenderUI>,
  reward: xls.pair,
  isClaimed: boolean,
): void {
  showItem(slot, reward.v1, reward.v2);
  slot.imgGet.visible = isClaimed;
}

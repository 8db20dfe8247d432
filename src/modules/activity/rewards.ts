import * as alert from '#clientCore/alert/alert';
import { showItem } from '#clientCore/alert/itemViews';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import type { Item } from '#clientCore/data/rewardsOf';
import { RedPoint } from '#core/util/RedPoint';
import type { ViewOf } from '#core/view/viewOf';
import type { pb } from '#pb';
import type { SevenRewardRenderUI } from '#ui/activity/render/SevenRewardRenderUI';

/** Shows the reward of a claim and updates the red dot, even if the window has closed meanwhile. */
export function received(items: readonly pb.Item[], redPoint: number, title = ''): void {
  alert.showReward(GoodsInfo.createArray(items), title);
  void RedPoint.reqRedPointRefresh(redPoint);
}

export function showSlot(
  slot: ViewOf<typeof SevenRewardRenderUI>,
  { id, cnt }: Item,
  isClaimed: boolean,
): void {
  showItem(slot, id, cnt);
  slot.imgGet.visible = isClaimed;
}

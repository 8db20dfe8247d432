/*
 * Draws one pot from its order's record and is meant to be called again as time passes. `show`
 * derives the pot's state from the player's level, the record and the server's time, and switches
 * the boxes to match. `showGoods` and `showRewards` fill in the contents. What the last call left
 * on display is used to notice that a trip has just ended.
 */
import { showItems } from '#clientCore/alert/itemViews';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { toItems } from '#clientCore/data/rewardsOf';
import { serverTime } from '#core/net/serverClock';
import { RedPoint } from '#core/util/RedPoint';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { isAway, isBack, REWARD_WAITS } from '#rules/delivery';
import { DeliveryPotRenderUI } from '#ui/delivery/items/DeliveryPotRenderUI';

const REWARD_WIDTH = 76;
/** The x of the fourth box: alone in the middle of its row, or beside the fifth. */
const FOURTH_BOX = { alone: 162, beside: 123 };
const MOST_REWARDS = 5;
/** The frames of a box: red, yellow and green. */
const BOX = { DELIVERED: 0, SHORT: 1, AT_HAND: 2 };

function frameOf({ itemId, need, deliver }: pb.SeniorOrderItem): number {
  // Comes first, because for delivered goods the number in the bag no longer matters.
  if (deliver) return BOX.DELIVERED;
  return ItemsInfo.getItemNum(itemId) >= need ? BOX.AT_HAND : BOX.SHORT;
}

/** One pot: locked, empty, being filled, away or back. */
export class DeliveryPot extends viewOf(DeliveryPotRenderUI) {
  /** The order of this pot; undefined while the pot is locked or empty. */
  order?: pb.SeniorOrder;
  /**
   * The order whose rewards are in the list. `show` passes no order with id 0, so the first one is
   * always drawn.
   */
  private rewardsOf = 0;

  show(record: pb.SeniorOrder | undefined, levelLimit: number): void {
    const now = serverTime();
    const isLocked = LocalInfo.userLv < levelLimit;
    // A record with order id 0 stands for an empty pot.
    const order = !isLocked && record?.orderId ? record : undefined;
    // Has to be read before `order` and the box change below.
    const wasAway = !!this.order && this.boxDelivering.visible;
    this.order = order;
    this.boxLvLimit.visible = this.imgDetail.gray = isLocked;
    this.txtLv.text = `等级达到${levelLimit}解锁`;
    this.boxFilling.visible = order?.startTime === 0;
    this.boxDelivering.visible = !!order && isAway(order, now);
    this.boxReward.visible = !!order && isBack(order, now);
    this.showGoods(order?.itemInfo ?? []);
    if (!order) return;
    this.txtTime.text = StringUtils.getDateStr(Math.max(0, order.endTime - now));
    if (!this.boxReward.visible) return;
    this.showRewards(order.orderId);
    // Asks only on the step from away to back, and not with every redraw while the reward waits.
    if (wasAway) void RedPoint.reqRedPointRefresh(REWARD_WAITS);
  }

  private showGoods(goods: readonly pb.SeniorOrderItem[]): void {
    this.txtPacked.text = `已装好 ${goods.filter(({ deliver }) => deliver).length}/${goods.length}`;
    this.rwd_3.x = goods.length > 4 ? FOURTH_BOX.beside : FOURTH_BOX.alone;
    for (const [i, box] of [this.rwd_0, this.rwd_1, this.rwd_2, this.rwd_3, this.rwd_4].entries()) {
      box.visible = i < goods.length;
      // With three goods, the last two boxes stop here, as `goods[i]` is undefined for them.
      if (!box.visible) continue;
      box.clipBox.index = frameOf(goods[i]);
      box.ico.visible = !goods[i].deliver;
      box.ico.skin = ItemsInfo.getItemIconUrl(goods[i].itemId);
    }
  }

  private showRewards(orderId: number): void {
    // Saves filling the same list again with every redraw.
    if (orderId === this.rewardsOf) return;
    this.rewardsOf = orderId;
    const rewards = xls.get('delivery').get(orderId)?.itemReward.slice(0, MOST_REWARDS) ?? [];
    showItems(this.listReward, toItems(rewards));
    // Centres the row: three rewards take 228, and half of the remaining width goes to the left.
    this.listReward.x = (this.width - rewards.length * REWARD_WIDTH) / 2;
  }
}

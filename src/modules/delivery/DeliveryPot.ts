import { showItems } from '#clientCore/alert/itemViews';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { serverTime } from '#core/net/serverClock';
import { RedPoint } from '#core/util/RedPoint';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { Image } from '#engine/Image';
import type { List } from '#engine/List';
import type { pb } from '#pb';
import { isBack, REWARD_WAITS } from '#rules/delivery';
import { DeliveryPotRenderUI } from '#ui/delivery/items/DeliveryPotRenderUI';

const REWARD_WIDTH = 85;

function boxOf({ itemId, need, deliver }: pb.SeniorOrderItem): string {
  if (deliver) return 'red';
  return ItemsInfo.getItemNum(itemId) >= need ? 'green' : 'yellow';
}

/** One pot: locked, being filled, away or back. */
export class DeliveryPot extends viewOf(DeliveryPotRenderUI) {
  private readonly boxes = this.bindList(this.listGoods as List<Image>, {
    render: (cell, goods: pb.SeniorOrderItem) => {
      cell.skin = `delivery/${boxOf(goods)}.png`;
    },
  });

  show(order: pb.SeniorOrder, levelLimit: number): void {
    const now = serverTime();
    const isFinished = isBack(order, now);
    const hadReward = this.boxReward.visible && this.listReward.length > 0;
    this.imgDetail.alpha = order.orderId ? 1 : 0.4;
    this.txtHint.visible = order.startTime === 0;
    this.txtHint.text = order.orderId ? '点一点花盆，装好货物吧' : `等级达到${levelLimit}解锁`;
    this.boxes.array = order.itemInfo;
    this.boxDelivering.visible = order.startTime > 0 && !isFinished;
    this.txtTime.text = StringUtils.getDateStr(Math.max(0, order.endTime - now));
    this.boxReward.visible = isFinished;
    if (!isFinished || hadReward) return;
    const rewards = xls.get('delivery').get(order.orderId)?.itemReward ?? [];
    showItems(
      this.listReward,
      rewards.map(({ v1, v2 }) => ({ id: v1, cnt: v2 })),
    );
    this.listReward.x = (this.width - rewards.length * REWARD_WIDTH) / 2;
    void RedPoint.reqRedPointRefresh(REWARD_WAITS);
  }
}

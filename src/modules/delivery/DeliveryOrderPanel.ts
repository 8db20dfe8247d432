import * as alert from '#clientCore/alert/alert';
import { showItem } from '#clientCore/alert/itemViews';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { RewardDetailInfo } from '#clientCore/data/RewardDetailInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import * as net from '#core/net/net';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { DeliverOrderPanelUI } from '#ui/delivery/panel/DeliverOrderPanelUI';
import { DeliverLeafSubmitPanel } from './DeliverLeafSubmitPanel';

const CELL_WIDTH = 170;
const OTHER_ITEMS = 4;

/** The goods of one order, which are delivered one by one. */
export class DeliveryOrderPanel extends viewOf(DeliverOrderPanelUI) {
  private readonly goods = this.bindList(this.list, {
    render: (cell, { itemId, need, deliver }: pb.SeniorOrderItem) => {
      showItem(cell.item, itemId, need, { needed: true });
      cell.item.visible = cell.btn.visible = !deliver;
      cell.imgBox.visible = !!deliver;
    },
    taps: { btn: (goods, _cell, index) => this.onSubmit(goods, index + 1) },
  });

  constructor(
    private readonly order: pb.SeniorOrder,
    private readonly onChange: (order: pb.SeniorOrder) => void,
  ) {
    super();
    this.goods.array = order.itemInfo;
    this.list.width = order.itemInfo.length * CELL_WIDTH;
    this.list.x = (this.width - this.list.width) / 2;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onClick(this.btnDetail, this.onDetail);
  }

  private async onSubmit({ itemId, need }: pb.SeniorOrderItem, itemPos: number): Promise<void> {
    const place = { orderPos: this.order.orderPos, itemPos };
    const missing = need - ItemsInfo.getItemNum(itemId);
    if (missing <= 0) return this.onReply(await net.sendAndWait(new pb.cs_submit_senior_order_item(place)));
    const buy = async () =>
      this.onReply(await net.sendAndWait(new pb.cs_leaves_submit_senior_order_item(place)));
    DialogMgr.ins.openOver(this, new DeliverLeafSubmitPanel(itemId, missing, buy));
  }

  private onReply({
    rewardInfo,
    seniorOrder,
  }: Pick<pb.sc_submit_senior_order_item, 'rewardInfo' | 'seniorOrder'>): void {
    alert.showReward(GoodsInfo.createArray(rewardInfo));
    this.onChange(seniorOrder!);
    if (this.closed) return;
    this.goods.array = seniorOrder!.itemInfo;
    if (seniorOrder!.startTime > 0) DialogMgr.ins.close(this);
  }

  private onDetail(): Promise<unknown> {
    const info = new RewardDetailInfo();
    for (const { v1 } of xls.get('delivery').get(this.order.orderId)?.itemReward ?? [])
      info.rewardArr[OTHER_ITEMS].push(v1);
    return ModuleManager.open('rewardDetail.RewardDetailModule', info);
  }
}

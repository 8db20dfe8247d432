import * as alert from '#clientCore/alert/alert';
import { showItem } from '#clientCore/alert/itemViews';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { pendingSettled } from '#core/net/pendingWork';
import { viewOf } from '#core/view/viewOf';
import { pb } from '#pb';
import { DeliverOrderPanelUI } from '#ui/delivery/panel/DeliverOrderPanelUI';
import { DeliverLeafSubmitPanel } from './DeliverLeafSubmitPanel';

const CELL_WIDTH = 170;

interface Post {
  /** Returns the reply. If the request fails, updates this panel. */
  ask<Reply>(reply: Promise<Reply>): Promise<Reply>;
  /** Called with the order's new record after each delivery. */
  onChange(order: pb.SeniorOrder): void;
  onDetail(): Promise<void>;
}

const asked = ({ orderId, itemInfo }: pb.SeniorOrder) =>
  [orderId, ...itemInfo.flatMap(({ itemId, need }) => [itemId, need])].join();

/** The goods of one order, which are delivered one by one. */
export class DeliveryOrderPanel extends viewOf(DeliverOrderPanelUI) {
  private readonly goods = this.bindList(this.list, {
    render: (cell, { itemId, need, deliver }: pb.SeniorOrderItem) => {
      showItem(cell.item, itemId, need, { needed: true });
      cell.item.visible = cell.btn.visible = !deliver;
      cell.imgBox.visible = !!deliver;
    },
    taps: { btn: (goods, _cell, index) => this.onSubmit(goods, index + 1) },
    isDeliberate: true,
  });

  constructor(
    private readonly order: pb.SeniorOrder,
    private readonly post: Post,
  ) {
    super();
    this.goods.array = order.itemInfo;
    this.list.width = order.itemInfo.length * CELL_WIDTH;
    this.list.x = (this.width - this.list.width) / 2;
  }

  get orderPos(): number {
    return this.order.orderPos;
  }

  /** Whether the panel shows that order. Goods delivered since then make no difference. */
  showsOrder(order: pb.SeniorOrder | undefined): boolean {
    return !!order && asked(order) === asked(this.order);
  }

  /** Shows what has been delivered meanwhile. Closes the panel if another order has taken its place. */
  updateOrder(order: pb.SeniorOrder | undefined): void {
    if (this.showsOrder(order)) this.goods.array = order!.itemInfo;
    else this.onClose();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.onClose);
    this.onClick(this.btnDetail, () => this.post.onDetail());
    this.onEvent(globalEvent.MATERIAL_CHANGE, () => this.list.refresh());
  }

  onClose(): void {
    DialogMgr.ins.close(this, false);
  }

  private async onSubmit({ itemId, need }: pb.SeniorOrderItem, itemPos: number): Promise<void> {
    const place = { orderPos: this.orderPos, itemPos };
    const submit = async (request: pb.cs_submit_senior_order_item | pb.cs_leaves_submit_senior_order_item) =>
      this.onReply(await this.post.ask(net.sendAndWait(request)));
    if (ItemsInfo.getItemNum(itemId) >= need) return submit(new pb.cs_submit_senior_order_item(place));
    // Until the reply to the last delivery, the order may still ask for these goods.
    await this.wait(pendingSettled());
    if (this.goods.array[itemPos - 1].deliver) return;
    const buy = (leaves: number) => submit(new pb.cs_leaves_submit_senior_order_item({ ...place, leaves }));
    DialogMgr.ins.openOver(this, new DeliverLeafSubmitPanel({ itemId, need }, buy));
  }

  private onReply({
    rewardInfo,
    seniorOrder,
  }: Pick<pb.sc_submit_senior_order_item, 'rewardInfo' | 'seniorOrder'>): void {
    alert.showReward(GoodsInfo.createArray(rewardInfo));
    this.post.onChange(seniorOrder!);
    if (this.closed) return;
    this.goods.array = seniorOrder!.itemInfo;
    if (seniorOrder!.itemInfo.every(({ deliver }) => deliver)) this.onClose();
  }
}

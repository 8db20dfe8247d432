import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { UIManager } from '#clientCore/frame/UIManager';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import { RedPoint } from '#core/util/RedPoint';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { type DeliveryRow, isBack, REWARD_WAITS, returnPrice } from '#rules/delivery';
import { DeliveryModuleUI } from '#ui/delivery/DeliveryModuleUI';
import { DeliveryOrderPanel } from './DeliveryOrderPanel';
import { DeliveryPot } from './DeliveryPot';

declare module '#core/xls/xls' {
  interface Tables {
    delivery: DeliveryRow;
    deliveryOpen: { id: number; levelLimit: number };
  }
}

/** The fairy post. */
export class DeliveryModule extends viewOf(DeliveryModuleUI) {
  readonly order_1 = this.addPot(47, 160);
  readonly order_2 = this.addPot(467, 110);
  readonly order_3 = this.addPot(887, 160);
  private readonly pots = [this.order_1, this.order_2, this.order_3];
  private orders: pb.SeniorOrder[] = [];

  override init(): void {
    for (const work of [xls.load('delivery'), xls.load('deliveryOpen'), this.refreshAllPotInfo()])
      this.addPreLoad(work);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    for (const [i, pot] of this.pots.entries()) {
      this.onClick(pot.imgDetail, () => this.onOpenPanel(this.orders[i]));
      this.onClick(pot.btnReturn, () => this.onReturn(this.orders[i]));
      this.onClick(pot.btnReward, () => this.onReward(this.orders[i]));
    }
    this.everySecond(this.refreshAllPotUI);
    guide.answer(this, 'deliveryModule');
  }

  override popupOver(): void {
    UIManager.setMoneyIds([MoneyManager.LEAF_MONEY_ID]);
    UIManager.showCoinBox(this);
    guide.reached('waitDeliveryModuleOpen');
  }

  private addPot(x: number, y: number): DeliveryPot {
    return this.boxPots.addChild(Object.assign(new DeliveryPot(), { x, y }));
  }

  private async refreshAllPotInfo(): Promise<void> {
    this.orders = (await net.sendAndWait(new pb.cs_get_all_senior_order())).seniorOrderLists;
  }

  private refreshAllPotUI(): void {
    for (const [i, order] of this.orders.entries())
      this.pots[i].show(order, xls.get('deliveryOpen').get(i + 1)!.levelLimit);
  }

  private onInfoChange(order: pb.SeniorOrder): void {
    this.orders = this.orders.map((each) => (each.orderPos === order.orderPos ? order : each));
    if (!this.closed) this.refreshAllPotUI();
  }

  private onOpenPanel(order: pb.SeniorOrder): void {
    if (!order.orderId || isBack(order, serverTime())) return;
    DialogMgr.ins.openOver(this, new DeliveryOrderPanel(order, (changed) => this.onInfoChange(changed)));
  }

  private onReturn(order: pb.SeniorOrder): void {
    const price = returnPrice(order, serverTime(), xls.get('delivery').get(order.orderId)!.cdConsume);
    alert.useLeaf(price, () =>
      alert.showSmall(`确定要花费${price}个神叶立即返回?`, {
        callBack: { funArr: [() => this.sureReturn(order)] },
      }),
    );
  }

  private async sureReturn(order: pb.SeniorOrder): Promise<void> {
    if (isBack(order, serverTime())) return;
    await net.sendAndWait(new pb.cs_reduce_senior_order_cd_time({ orderPos: order.orderPos }));
    order.endTime = order.startTime;
    this.onInfoChange(order);
  }

  private async onReward({ orderPos }: pb.SeniorOrder): Promise<void> {
    const reply = await net.sendAndWait(new pb.cs_get_senior_order_reward({ orderPos }));
    alert.showReward(GoodsInfo.createArray(reply.rewardInfo));
    this.onInfoChange(reply.seniorOrder!);
    void RedPoint.reqRedPointRefresh(REWARD_WAITS);
  }
}

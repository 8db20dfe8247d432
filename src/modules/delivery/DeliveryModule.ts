/*
 * Keeps the player's orders and draws them in three pots, once a second, so that trips count down
 * and end on screen. `orders` is the state that everything shares: a request fills it, notices
 * from the server replace it, and replies to deliveries and rewards change single records.
 * Deliveries, early returns and reward claims go through `ask`, which loads all the pots again
 * after a failure. The order panel handles one order and reports back through the functions that
 * `onOpenPanel` gives it.
 */
import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { RewardDetailInfo } from '#clientCore/data/RewardDetailInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { UIManager } from '#clientCore/main/UIManager';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { pendingSettled } from '#core/net/pendingWork';
import { serverTime } from '#core/net/serverClock';
import { RedPoint } from '#core/util/RedPoint';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { pb } from '#pb';
import { isAway, isBack, REWARD_WAITS, returnPrice } from '#rules/delivery';
import { DeliveryModuleUI } from '#ui/delivery/DeliveryModuleUI';
import { DeliveryOrderPanel } from './DeliveryOrderPanel';
import { DeliveryPot } from './DeliveryPot';
import { hasLeaves } from './hasLeaves';

const OTHER_ITEMS = 4;

/** The fairy post. The player fills pots with the goods of orders. The pots go away, and come back with rewards. */
export class DeliveryModule extends viewOf(DeliveryModuleUI) {
  readonly order_1 = this.addPot(47, 116);
  readonly order_2 = this.addPot(467, 62);
  readonly order_3 = this.addPot(887, 116);
  private readonly pots = [this.order_1, this.order_2, this.order_3];
  private orders: pb.SeniorOrder[] = [];
  private orderPanel?: DeliveryOrderPanel;

  override init(): void {
    for (const work of [xls.load('delivery'), xls.load('deliveryOpen'), this.refreshAllPotInfo()])
      this.addPreLoad(work);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    // The handlers read `pot.order` at the tap, because `show` replaces it with every redraw.
    for (const pot of this.pots) {
      this.onClick(pot.imgDetail, () => this.onOpenPanel(pot));
      this.onClick(pot.btnReturn, () => this.onReturn(pot.order!));
      this.onClick(pot.btnReward, () => this.onReward(pot.order!));
    }
    net.listen(pb.sc_senior_order_notify, this, this.onAllInfoBack);
    this.everySecond(this.refreshAllPotUI);
    guide.provideTargets(this, 'deliveryModule', (objectName) => (objectName ? undefined : null));
  }

  override popupOver(): void {
    this.showLeaves();
    guide.reportState('waitDeliveryModuleOpen');
  }

  protected override closeOver(): void {
    // The order panel is a dialog of its own and calls back into this module, so it must not
    // outlive it.
    this.orderPanel?.destroy();
  }

  private addPot(x: number, y: number): DeliveryPot {
    return this.boxPots.addChild(new DeliveryPot()).pos(x, y);
  }

  private showLeaves(): void {
    // The overview may close, or fail to open, after this module has closed. The currency bar must
    // not be taken then.
    if (this.closed) return;
    UIManager.setMoneyIds([MoneyManager.LEAF_MONEY_ID]);
    UIManager.showCoinBox(this);
  }

  /**
   * Looks a record up by its pot. Code that has waited for something has to do this again, as a
   * notice may have replaced the records meanwhile.
   */
  private orderAt(orderPos: number): pb.SeniorOrder | undefined {
    return this.orders.find((order) => order.orderPos === orderPos);
  }

  private async refreshAllPotInfo(): Promise<void> {
    this.orders = (await net.sendAndWait(new pb.cs_get_all_senior_order())).seniorOrderLists;
  }

  private refreshAllPotUI(): void {
    // The first pot takes `orders[0]` and row 1 of `deliveryOpen`. The records therefore have to
    // stay in the order of the pots.
    for (const [i, pot] of this.pots.entries())
      pot.show(this.orders[i], xls.get('deliveryOpen').get(i + 1)!.levelLimit);
  }

  private onAllInfoBack({ seniorOrderLists }: pb.sc_senior_order_notify): void {
    this.orders = seniorOrderLists;
    this.refreshAllPotUI();
    const panel = this.orderPanel;
    // Requests name only the pot. With another order in it, a tap would deliver goods for an order that the player has
    // not seen.
    if (panel && !panel.closed && !panel.showsOrder(this.orderAt(panel.orderPos))) panel.onClose();
  }

  /** If the request fails, loads the pots again: the server may have carried it out, and only the reply was lost. */
  private ask<Reply>(reply: Promise<Reply>): Promise<Reply> {
    return reply.catch(async (reason) => {
      await this.wait(this.refreshAllPotInfo());
      this.refreshAllPotUI();
      const panel = this.orderPanel;
      if (panel && !panel.closed) panel.updateOrder(this.orderAt(panel.orderPos));
      // Thrown again so that the caller stops: `onReward` has no reward to show without a reply.
      throw reason;
    });
  }

  private onInfoChange(order: pb.SeniorOrder): void {
    // Swaps the record in place, which keeps each order at the index of its pot.
    this.orders = this.orders.map((each) => (each.orderPos === order.orderPos ? order : each));
    // `onReward` does not stop when the module closes, so its reply may arrive afterwards.
    if (!this.closed) this.refreshAllPotUI();
  }

  private async onOpenPanel(pot: DeliveryPot): Promise<void> {
    // Until the reply to the last delivery, the order still asks for those goods.
    await this.wait(pendingSettled());
    const { order } = pot;
    // A locked or empty pot has no order, and one that is back has nothing left to fill.
    if (!order || isBack(order, serverTime())) return;
    this.orderPanel = new DeliveryOrderPanel(order, {
      ask: (reply) => this.ask(reply),
      onChange: (changed) => this.onInfoChange(changed),
      onDetail: () => this.showOverview(order.orderId),
    });
    void DialogMgr.ins.open(this.orderPanel, false);
  }

  /** Hides the currency bar, which would cover the overview. */
  private async showOverview(orderId: number): Promise<void> {
    const row = xls.get('delivery').get(orderId);
    if (!row) return;
    const info = new RewardDetailInfo();
    info.rewardArr[OTHER_ITEMS] = row.itemReward.map(({ v1 }) => v1);
    UIManager.releaseCoinBox(this);
    try {
      const overview = await ModuleManager.open('rewardDetail.RewardDetailModule', info);
      // Opening may take a while or fail. If it fails, no close event follows, so the `catch`
      // brings the bar back itself.
      overview.once(Events.CLOSE, this, this.showLeaves);
    } catch (reason) {
      this.showLeaves();
      throw reason;
    }
  }

  private onReturn(order: pb.SeniorOrder): void {
    const row = xls.get('delivery').get(order.orderId);
    if (!row) return;
    const price = returnPrice(order, serverTime(), row.cdConsume);
    if (!hasLeaves(price)) return;
    alert.showSmall(`确定要花费${price}个神叶立即返回?`, {
      callBack: { funArr: [() => this.sureReturn(order)] },
    });
  }

  /** Ends the trip early. Does nothing if the trip has ended, or another one has begun, while the dialog was open. */
  private async sureReturn({ orderPos, startTime }: pb.SeniorOrder): Promise<void> {
    // The start time identifies the trip. If the dialog was opened for a trip begun at 1000 and
    // the pot now holds one begun at 5000, nothing is sent.
    const order = this.orderAt(orderPos);
    if (order?.startTime !== startTime || !isAway(order, serverTime())) return;
    await this.wait(this.ask(net.sendAndWait(new pb.cs_reduce_senior_order_cd_time({ orderPos }))));
    const returned = this.orderAt(orderPos);
    // Ends the trip here at once, without waiting for a notice. If another trip has taken its
    // place during the request, that record is left alone.
    if (returned?.startTime === startTime) returned.endTime = startTime;
    this.refreshAllPotUI();
  }

  private async onReward({ orderPos }: pb.SeniorOrder): Promise<void> {
    const reply = await this.ask(net.sendAndWait(new pb.cs_get_senior_order_reward({ orderPos })));
    alert.showReward(GoodsInfo.createArray(reply.rewardInfo));
    // The reply holds the pot's new record, which replaces the rewarded order.
    this.onInfoChange(reply.seniorOrder!);
    void RedPoint.reqRedPointRefresh(REWARD_WAITS);
  }
}

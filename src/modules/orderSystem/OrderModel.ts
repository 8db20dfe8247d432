/*
 * Holds the state of the order board and sends the requests that change it. Each request waits for
 * its reply and then copies the new counters or passes the new orders to `replace`, which is the
 * one place that fills slots. The methods do not queue themselves, so the caller has to run them
 * one after another.
 */
import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { RoleManager } from '#clientCore/data/RoleManager';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import * as pathConfig from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import { RedPoint } from '#core/util/RedPoint';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { ORDER_DELIVERABLE, ORDER_SLOTS } from '#rules/orderSystem';
import { OrderData } from './OrderData';

/** The slots and counters of the board during one visit, and the requests that change them. */
export class OrderModel {
  /**
   * Index 0 holds the order with `orderPos` 1. An empty slot is undefined.
   */
  slots: (OrderData | undefined)[] = [];
  /**
   * Stays true after the first successful load, even if a later one fails.
   */
  isLoaded = false;
  delivered = 0;
  cap = 0;
  purchasesLeft = 0;
  purchasesAllowed = 0;

  async load(): Promise<void> {
    // The table must be there before `replace` looks up its rows. A failed request becomes null,
    // which leaves the earlier state as it was.
    const [reply] = await Promise.all([
      net.sendAndWait(new pb.cs_get_user_order_info()).catch(() => null),
      xls.load('orderBase'),
    ]);
    if (!reply) return;
    this.isLoaded = true;
    this.delivered = reply.finishOrderCnt;
    this.cap = reply.OrderMaxCnt;
    this.purchasesLeft = reply.residueNum;
    this.purchasesAllowed = reply.canBuySubmitCnt;
    this.replace(this.slots, reply.order);
  }

  async refreshOne(order: OrderData): Promise<void> {
    const reply = await net.sendAndWait(new pb.cs_refresh_user_order({ getTime: order.getTime }));
    // Without an order in the reply, the slot stays empty.
    this.replace([order], reply.order ? [reply.order] : []);
  }

  async refreshAll(): Promise<void> {
    const reply = await net.sendAndWait(new pb.cs_refresh_user_all_order());
    this.replace(this.slots, reply.order);
  }

  async speedUp(order: OrderData): Promise<void> {
    const reply = await net.sendAndWait(
      new pb.cs_god_leaves_speed_up_refresh_time({ getTime: order.getTime }),
    );
    // No slot is cleared first: the returned order overwrites the slot that its `orderPos` names.
    this.replace([], reply.order ? [reply.order] : []);
  }

  /** Delivers an order. `leaves` is the most that the player has agreed to pay for missing goods. */
  async deliver(order: OrderData, leaves?: number): Promise<void> {
    const { getTime } = order;
    const reply = await (leaves === undefined
      ? net.sendAndWait(new pb.cs_submit_order({ getTime }))
      : net.sendAndWait(new pb.cs_god_leaves_submit_order({ getTime, leaves })));
    if (leaves === undefined) guide.reportAction('clickOrderSystemDeliver');
    SoundManager.instance.playSound(pathConfig.getSoundUrl('coin'));
    // A reply without items does not count as a delivery.
    if (reply.item.length > 0) this.delivered++;
    this.replace([order], reply.order);
    const rewards = reply.item.map(({ id, cnt }) => new GoodsInfo(id, cnt));
    rewards.push(new GoodsInfo(MoneyManager.EXP_ID, reply.rewardExp));
    if (reply.rewardFriendLiness > 0 && RoleManager.instance.getRoleById(order.config.publishNPC))
      rewards.push(new GoodsInfo(MoneyManager.FAVOR_ID, reply.rewardFriendLiness));
    alert.showReward(rewards);
  }

  async buyDeliveries(addSubmitLimitNum: number): Promise<void> {
    const reply = await net.sendAndWait(new pb.cs_add_order_submit_limit_num({ addSubmitLimitNum }));
    // `purchasesAllowed` stays the same, so its difference from `purchasesLeft` grows by what was
    // bought.
    this.purchasesLeft = reply.residueNum;
    this.cap = reply.OrderMaxCnt;
    void RedPoint.reqRedPointRefresh(ORDER_DELIVERABLE);
  }

  private replace(gone: readonly (OrderData | undefined)[], orders: readonly pb.Order[]): void {
    // Orders are compared by identity, so `gone` must hold the objects that are in `slots` now.
    // Passing `slots` itself empties the board.
    this.slots = this.slots.map((order) => (gone.includes(order) ? undefined : order));
    for (const order of orders) {
      const row = xls.get('orderBase').get(order.orderId);
      // An `orderPos` of 5 fills index 4. The new `OrderData` starts its waiting time afresh from
      // the server's interval, and references to the object it replaces are out of date.
      if (row && order.orderPos >= 1 && order.orderPos <= ORDER_SLOTS)
        this.slots[order.orderPos - 1] = new OrderData(row, order);
      else console.warn(`order ${order.orderId} in slot ${order.orderPos} cannot be shown`);
    }
    void RedPoint.reqRedPointRefresh(ORDER_DELIVERABLE);
  }
}

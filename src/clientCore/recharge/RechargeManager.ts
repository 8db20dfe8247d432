import * as alert from '#clientCore/alert/alert';
import { ChannelInfo } from '#clientCore/channel/ChannelInfo';
import { RealManager } from '#clientCore/channel/RealManager';
import { expectedRewards } from '#clientCore/data/expectedRewards';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { type Item, rewardsOf } from '#clientCore/data/rewardsOf';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { unlessScreensClose } from '#clientCore/frame/unlessScreensClose';
import { MissedRewards } from '#clientCore/notice/MissedRewards';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import type { RequestError } from '#core/net/ErrorCode';
import * as net from '#core/net/net';
import { allowUnhandled } from '#core/net/rejections';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    /** A bought product was delivered. Also fired if the screen that sold it has closed. */
    product_delivered: [productId: number];
  }
}

interface Payment {
  productID: number;
  resolve: (delivery: pb.sc_pay_finish_notify) => void;
  reject: (reason: RequestError) => void;
}

/** Errors of payments that were cancelled or have failed. */
const CANCELLED: RequestError = { id: 0, desc: globalEvent.PAY_CANCLE };
const FAILED: RequestError = { id: 0, desc: globalEvent.PAY_FAIL };
allowUnhandled(CANCELLED);
allowUnhandled(FAILED);

/** Purchases with real money. */
export class RechargeManager {
  private static readonly counts = new HashMap<pb.productInfo>();
  /** Payments that are not delivered yet, oldest first. */
  private static payments: Payment[] = [];

  /**
   * Takes the payment for a product. A sales channel with its own payment system replaces this function. When the
   * payment has ended, the function must fire `PAY_OK` with the product's id, `PAY_CANCLE` or `PAY_FAIL`.
   */
  static takeMoney: (product: xls.Row<'rechargeShopOffical'>) => unknown = async ({ id }) => {
    try {
      await unlessScreensClose(net.sendAndWait(new pb.cs_online_test_pay({ productID: id })));
      EventManager.event(globalEvent.PAY_OK, id);
    } catch {
      EventManager.event(globalEvent.PAY_FAIL);
    }
  };

  static async setup(): Promise<void> {
    const owner = RechargeManager;
    net.listen(pb.sc_pay_finish_notify, owner, owner.onDelivery);
    EventManager.on(globalEvent.PAY_OK, owner, owner.onPaid);
    EventManager.on(globalEvent.PAY_CANCLE, owner, owner.failNewest, [CANCELLED]);
    EventManager.on(globalEvent.PAY_FAIL, owner, owner.failNewest, [FAILED]);
    EventManager.on('reconnected', owner, owner.catchUp);
    net.send(new pb.cs_active_user_unfinish_order());
    const counts = await loadCounts();
    owner.counts.clear();
    for (const count of counts) owner.counts.add(count.productID, count);
  }

  static getShopInfo(productId: number): xls.Row<'rechargeShopOffical'> | null {
    return xls.get(ChannelInfo.isOfficial ? 'rechargeShopOffical' : 'rechargeShopChannel').get(productId);
  }

  /** Items that a product will bring the player, or has brought if it can't be bought again. */
  static rewardsOf(productId: number): Item[] {
    const { finishCount, isExchanged } = RechargeManager.countOf(productId);
    const product = RechargeManager.getShopInfo(productId)!;
    const isBought = product.limit > 0 && finishCount >= product.limit;
    return isBought && !isExchanged ? rewardsOf(product) : expectedRewards(rewardsOf(product));
  }

  static checkBuyLimitInfo(productId: number) {
    const { payCount: payOkTimes, finishCount: payFinTimes } = RechargeManager.countOf(productId);
    return { xlsInfo: RechargeManager.getShopInfo(productId), payOkTimes, payFinTimes };
  }

  /**
   * Pays for a product. Resolves with the delivered items. Rejects if the payment is not allowed, is cancelled or
   * fails.
   */
  static pay(productId: number): Promise<pb.sc_pay_finish_notify> {
    const product = RechargeManager.getShopInfo(productId);
    if (!product) return Promise.reject(FAILED);
    // Refuse a second tap, because the player must not pay twice. If the second tap waited for the first payment, the
    // items would be shown twice.
    if (RechargeManager.payments.some(({ productID }) => productID === productId))
      return Promise.reject(CANCELLED);
    if (!RealManager.ins.checkRecharge(product.cost)) return Promise.reject(CANCELLED);
    LoadingManager.showSmall();
    return new Promise((resolve, reject) => {
      RechargeManager.payments.push({ productID: productId, resolve, reject });
      RechargeManager.takeMoney(product);
    });
  }

  /** Pays for a product, and shows the delivered items even if the screen that sold it has closed. */
  static async buy(productId: number, title = ''): Promise<void> {
    showDelivery(await RechargeManager.pay(productId), title);
  }

  private static countOf(productID: number): pb.productInfo {
    return RechargeManager.counts.get(productID) ?? new pb.productInfo({ productID });
  }

  /** Passes a delivery to the `pay` call that waits for it. If no call waits, shows the delivered items itself. */
  private static onDelivery(delivery: pb.sc_pay_finish_notify): void {
    const { productID } = delivery;
    const count = RechargeManager.countOf(productID);
    count.finishCount++;
    count.isExchanged = delivery.isExchanged;
    RechargeManager.counts.add(productID, count);
    RealManager.ins.payCount += RechargeManager.getShopInfo(productID)?.cost ?? 0;
    MissedRewards.markShown([...delivery.items, ...delivery.extItms].map(({ id }) => id));
    const waiting = RechargeManager.removePayment((payment) => payment.productID === productID);
    if (waiting) waiting.resolve(delivery);
    else showDelivery(delivery, '购买成功');
    EventManager.event('product_delivered', productID);
  }

  private static onPaid(productID: number): void {
    const count = RechargeManager.countOf(productID);
    count.payCount++;
    RechargeManager.counts.add(productID, count);
    net.send(new pb.cs_add_product_pay_times({ productID }));
  }

  /** Rejects the newest payment. All earlier ones are already paid, and only wait for their delivery. */
  private static failNewest(reason: RequestError): void {
    const newest = RechargeManager.payments.at(-1);
    RechargeManager.removePayment((payment) => payment === newest)?.reject(reason);
  }

  private static removePayment(matches: (payment: Payment) => boolean): Payment | undefined {
    const ended = RechargeManager.payments.find(matches);
    RechargeManager.payments = RechargeManager.payments.filter((payment) => payment !== ended);
    if (ended) void LoadingManager.hideSmall(true);
    return ended;
  }

  /**
   * Finds deliveries that were missed while the connection was lost. The counts of the delivered products have grown.
   * The delivered items are not known, so `MissedRewards` finds and shows them.
   */
  private static async catchUp(): Promise<void> {
    for (const { productID, finishCount, isExchanged } of await loadCounts())
      for (let known = RechargeManager.countOf(productID).finishCount; known < finishCount; known++)
        RechargeManager.onDelivery(new pb.sc_pay_finish_notify({ productID, isExchanged }));
  }
}

async function loadCounts(): Promise<pb.productInfo[]> {
  return (await net.sendAndWait(new pb.cs_get_user_product_info())).infos;
}

function showDelivery({ items, extItms }: pb.sc_pay_finish_notify, title: string): void {
  alert.showReward(GoodsInfo.createArray([...items, ...extItms]), title);
}

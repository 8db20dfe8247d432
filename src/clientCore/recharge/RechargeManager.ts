import * as alert from '#clientCore/alert/alert';
import { ChannelInfo } from '#clientCore/channel/ChannelInfo';
import { RealManager } from '#clientCore/channel/RealManager';
import { dueRewards } from '#clientCore/data/dueRewards';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { type Item, rewardsOf } from '#clientCore/data/rewardsOf';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { unlessScreensGo } from '#clientCore/frame/unlessScreensGo';
import { UntoldGoods } from '#clientCore/notice/UntoldGoods';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import type { RequestError } from '#core/net/ErrorCode';
import * as net from '#core/net/net';
import { mayBeIgnored } from '#core/net/rejections';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    /** Also told for a product that nobody waits for any more. */
    product_delivered: [productId: number];
  }
}

interface Payment {
  productID: number;
  resolve: (delivery: pb.sc_pay_finish_notify) => void;
  reject: (reason: RequestError) => void;
}

/** Why a payment came to nothing. */
const CANCELLED: RequestError = { id: 0, desc: globalEvent.PAY_CANCLE };
const FAILED: RequestError = { id: 0, desc: globalEvent.PAY_FAIL };
mayBeIgnored(CANCELLED);
mayBeIgnored(FAILED);

/** Everything that is bought with money. */
export class RechargeManager {
  private static readonly counts = new HashMap<pb.productInfo>();
  /** Those that wait for their delivery, the oldest first. */
  private static payments: Payment[] = [];

  /**
   * Has the money taken. A channel that takes some puts its own way here; it tells the end by `PAY_OK` with the
   * product's id, `PAY_CANCLE` or `PAY_FAIL`.
   */
  static takeMoney: (product: xls.Row<'rechargeShopOffical'>) => unknown = async ({ id }) => {
    try {
      await unlessScreensGo(net.sendAndWait(new pb.cs_online_test_pay({ productID: id })));
      EventManager.event(globalEvent.PAY_OK, id);
    } catch {
      EventManager.event(globalEvent.PAY_FAIL);
    }
  };

  static async setup(): Promise<void> {
    const owner = RechargeManager;
    net.listen(pb.sc_pay_finish_notify, owner, owner.onDelivery);
    EventManager.on(globalEvent.PAY_OK, owner, owner.onPaid);
    EventManager.on(globalEvent.PAY_CANCLE, owner, owner.giveUp, [CANCELLED]);
    EventManager.on(globalEvent.PAY_FAIL, owner, owner.giveUp, [FAILED]);
    EventManager.on('news_missed', owner, owner.catchUp);
    net.send(new pb.cs_active_user_unfinish_order());
    const counts = await loadCounts();
    owner.counts.clear();
    for (const count of counts) owner.counts.add(count.productID, count);
  }

  static getShopInfo(productId: number): xls.Row<'rechargeShopOffical'> | null {
    return xls.get(ChannelInfo.isOfficial ? 'rechargeShopOffical' : 'rechargeShopChannel').get(productId);
  }

  /** What a product brings, or has brought if it is sold but once. */
  static rewardsOf(productId: number): Item[] {
    const { finishCount, isExchanged } = RechargeManager.countOf(productId);
    const product = RechargeManager.getShopInfo(productId)!;
    const isBought = product.limit > 0 && finishCount >= product.limit;
    return isBought && !isExchanged ? rewardsOf(product) : dueRewards(rewardsOf(product));
  }

  static checkBuyLimitInfo(productId: number) {
    const { payCount: payOkTimes, finishCount: payFinTimes } = RechargeManager.countOf(productId);
    return { xlsInfo: RechargeManager.getShopInfo(productId), payOkTimes, payFinTimes };
  }

  /** Resolves with what was delivered; rejects when the player may not or does not pay, or it fails. */
  static pay(productId: number): Promise<pb.sc_pay_finish_notify> {
    const product = RechargeManager.getShopInfo(productId);
    if (!product) return Promise.reject(FAILED);
    // A second tap must neither pay again nor show the first one's delivery again.
    if (RechargeManager.payments.some(({ productID }) => productID === productId))
      return Promise.reject(CANCELLED);
    if (!RealManager.ins.checkRecharge(product.cost)) return Promise.reject(CANCELLED);
    LoadingManager.showSmall();
    return new Promise((resolve, reject) => {
      RechargeManager.payments.push({ productID: productId, resolve, reject });
      RechargeManager.takeMoney(product);
    });
  }

  /** Pays, and shows what was delivered whether or not the screen that sold it is still open. */
  static async buy(productId: number, title = ''): Promise<void> {
    showDelivery(await RechargeManager.pay(productId), title);
  }

  private static countOf(productID: number): pb.productInfo {
    return RechargeManager.counts.get(productID) ?? new pb.productInfo({ productID });
  }

  /** What comes when nobody waits for it any more, the player still learns of. */
  private static onDelivery(delivery: pb.sc_pay_finish_notify): void {
    const { productID } = delivery;
    const count = RechargeManager.countOf(productID);
    count.finishCount++;
    count.isExchanged = delivery.isExchanged;
    RechargeManager.counts.add(productID, count);
    RealManager.ins.payCount += RechargeManager.getShopInfo(productID)?.cost ?? 0;
    UntoldGoods.forget([...delivery.items, ...delivery.extItms].map(({ id }) => id));
    const waiting = RechargeManager.end((payment) => payment.productID === productID);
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

  /** Only the newest payment can still be under way: earlier ones have been paid. */
  private static giveUp(reason: RequestError): void {
    const newest = RechargeManager.payments.at(-1);
    RechargeManager.end((payment) => payment === newest)?.reject(reason);
  }

  private static end(isIt: (payment: Payment) => boolean): Payment | undefined {
    const ended = RechargeManager.payments.find(isIt);
    RechargeManager.payments = RechargeManager.payments.filter((payment) => payment !== ended);
    if (ended) void LoadingManager.hideSmall(true);
    return ended;
  }

  /** What was delivered while the connection was lost shows in the counts alone. Its goods are told with all others. */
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

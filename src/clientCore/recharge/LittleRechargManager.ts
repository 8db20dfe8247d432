import { ServerManager } from '#clientCore/channel/ServerManager';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import type { RequestError } from '#core/net/ErrorCode';
import * as net from '#core/net/net';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { WAREHOUSE_FULL } from '#rules/refusals';
import { LittleRechargeInfo } from './LittleRechargeInfo';
import { RechargeManager } from './RechargeManager';

/** Things that the player can run out of. Each value is the id of the small offer that helps. */
export const SHORTAGE = { STAR_DUST: 1, DEW: 2, CLOTHES_COINS: 3, WAREHOUSE: 4, POTIONS: 5 } as const;

/** Player level from which the offer for a shortage appears. */
const levelFor = (shortage: number) => (shortage === SHORTAGE.DEW ? 15 : 8);

/** Small offers that appear when the player runs out of something. */
export class LittleRechargManager {
  static readonly instacne = new LittleRechargManager();
  private readonly offers = new HashMap<LittleRechargeInfo>();

  /**
   * Loads the offers. The table `rechargeLimit` must be loaded before. Offers that are not in the table are ignored.
   */
  async setup(): Promise<void> {
    EventManager.on(globalEvent.ERROR_CODE, this, this.onRefusal);
    EventManager.on('product_delivered', this, this.onDelivery);
    ServerManager.onStale(this, this.load);
    await this.load();
  }

  private async load(): Promise<void> {
    const { limits } = await net.sendAndWait(new pb.cs_get_little_pay_limit());
    this.offers.clear();
    const known = limits.filter(({ limitID }) => xls.get('rechargeLimit').has(limitID));
    for (const limit of known) this.offers.add(limit.limitID, new LittleRechargeInfo(limit));
  }

  /** Offers whose countdown is running. The one that ends first comes first. */
  getRecentArr(): LittleRechargeInfo[] {
    const counting = this.offers.getValues().filter(({ isCounting }) => isCounting);
    return counting.sort((a, b) => a.leftTime - b.leftTime);
  }

  getInfoById(offerId: number): LittleRechargeInfo | null {
    return this.offers.get(offerId);
  }

  checkCanShow(offerId: number): boolean {
    const offer = this.getInfoById(offerId);
    return offer?.canShow === true && !offer.isCounting;
  }

  /** Buys an offer. Resolves when it has been delivered, which also ends the offer. */
  payByiId(offerId: number): Promise<void> {
    return RechargeManager.buy(this.getInfoById(offerId)!.xlsInfo.shopId, '购买成功');
  }

  /** Shows the offer for a shortage, if the player can get it now. Otherwise calls `otherwise`. */
  async handleShortage(shortage: number, otherwise?: () => Promise<void>): Promise<void> {
    const isOffered = LocalInfo.userLv >= levelFor(shortage) && this.checkCanShow(shortage);
    await (isOffered ? this.activeWindowById(shortage) : otherwise?.());
  }

  /**
   * Starts the countdown of an offer, and opens its window unless a guide is running. Does nothing if the offer is not
   * available.
   */
  async activeWindowById(offerId: number): Promise<void> {
    if (!GlobalConfig.isPayFunctionOpen || !this.checkCanShow(offerId)) return;
    const { srvInfo } = this.getInfoById(offerId)!;
    net.send(new pb.cs_happen_little_pay_limit({ limitID: offerId }));
    srvInfo.timeStamp = ServerManager.curServerTime;
    if (!guide.isRunning()) {
      try {
        await ModuleManager.open('littleCharge.LittleChargeModule', offerId);
        srvInfo.happenTimes++;
      } catch (reason) {
        // The countdown runs anyway, and a button in the player's home opens the offer.
        if (reason) console.warn('the offer window did not open', reason);
      }
    }
    EventManager.event(globalEvent.ACTIVE_UI_TIMER);
  }

  private onDelivery(productId: number): void {
    const offer = this.offers.getValues().find(({ xlsInfo }) => xlsInfo.shopId === productId);
    if (offer) offer.srvInfo.timeStamp = 0;
  }

  private onRefusal({ id }: RequestError): void {
    if (id === WAREHOUSE_FULL) void this.handleShortage(SHORTAGE.WAREHOUSE);
  }
}

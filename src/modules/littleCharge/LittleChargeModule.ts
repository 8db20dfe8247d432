/*
 * Shows one running offer at a time, with tabs when there are several. `showTabs` reads the
 * current offers and either closes the window or picks one for `showOffer`, which fills the view
 * and calls `showTime`. When the countdown reaches zero, `showTime` goes back to `showTabs`. They
 * share `offerId`, which also decides what `buy` pays for.
 */
import { showItems } from '#clientCore/alert/itemViews';
import { expectedRewards } from '#clientCore/data/expectedRewards';
import { toItems } from '#clientCore/data/rewardsOf';
import { LittleRechargManager } from '#clientCore/recharge/LittleRechargManager';
import { RechargeManager } from '#clientCore/recharge/RechargeManager';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { LittleChargeModuleUI } from '#ui/littleCharge/LittleChargeModuleUI';

/** The small offers with a countdown. The window can be opened with the id of the offer to show first. */
export class LittleChargeModule extends viewOf(LittleChargeModuleUI) {
  private readonly offers = LittleRechargManager.instacne;
  private offerId = 0;
  private readonly tabs = this.bindList(this.listTab, {
    render: (tab, id: number) => {
      tab.skin = id === this.offerId ? 'littleCharge/btn_biaoqian2.png' : 'littleCharge/btn_biaoqian.png';
    },
    onTap: (id) => this.showOffer(id),
  });

  override init(offerId?: number): void {
    // An id that is absent or not among the running offers makes `showTabs` fall back to the first
    // one.
    this.offerId = offerId ?? 0;
    this.addPreLoad(xls.load('rechargeLimit'));
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onDeliberateClick(this.btnBuy, this.buy);
  }

  override initOver(): void {
    this.showTabs();
    // `showTabs` may just have closed the window, and then no countdown must start.
    if (!this.closed) this.everySecond(this.showTime);
  }

  /** Shows the offers that are running now. Closes the window if there are none. */
  private showTabs(): void {
    const ids = this.offers.getRecentArr().map(({ xlsInfo }) => xlsInfo.id);
    this.tabs.array = ids;
    this.tabs.visible = ids.length > 1;
    if (ids.length === 0) this.destroy();
    else this.showOffer(ids.includes(this.offerId) ? this.offerId : ids[0]);
  }

  private showOffer(id: number): void {
    const { xlsInfo, rewards } = this.offers.getInfoById(id)!;
    const { cost } = RechargeManager.getShopInfo(xlsInfo.shopId)!;
    // Set before the refresh, because the tabs pick their skin by comparing their id with it.
    this.offerId = id;
    this.tabs.refresh();
    showItems(this.list, expectedRewards(toItems(rewards)), { showName: true });
    this.txtCost.value = cost;
    this.txtPrice.text = `￥${cost}`;
    this.txtValue.value = xlsInfo.oldPrice;
    this.showTime();
  }

  private showTime(): void {
    const { leftTime } = this.offers.getInfoById(this.offerId)!;
    // The remaining time can drop below zero between two ticks; the text stops at zero.
    this.txtTime.text = StringUtils.getDateStr(Math.max(0, leftTime));
    if (leftTime <= 0) this.showTabs();
  }

  private async buy(): Promise<void> {
    // The window closes only after the payment call has resolved. If it rejects, the window stays
    // open.
    await this.wait(this.offers.payByiId(this.offerId));
    this.destroy();
  }
}

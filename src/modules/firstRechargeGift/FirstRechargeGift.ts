/*
 * Draws a gift screen whose main button changes its role with two flags from the server.
 * Preloading fetches the gift table and the flags, so the first drawing can rely on both. A claim
 * shows the items, asks for a red point refresh and removes the gift's entry, and only then is the
 * button disabled.
 */
import * as alert from '#clientCore/alert/alert';
import { showItems } from '#clientCore/alert/itemViews';
import { expectedRewards } from '#clientCore/data/expectedRewards';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { isFemale, rewardsOf } from '#clientCore/data/rewardsOf';
import { REG_ENUM, RegRemoveManager } from '#clientCore/recharge/RegRemoveManager';
import * as net from '#core/net/net';
import { RedPoint } from '#core/util/RedPoint';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { GIFT_WAITS } from '#rules/firstRechargeGift';
import { FirstRechargeGiftUI } from '#ui/firstRechargeGift/FirstRechargeGiftUI';

/** The gift for the first recharge. Its button leads to the money shop before that, and claims the gift afterwards. */
export class FirstRechargeGift extends viewOf(FirstRechargeGiftUI) {
  private bought = false;
  private claimed = false;

  override init(): void {
    this.addPreLoad(xls.load('rechargeFirst'));
    this.addPreLoad(this.loadState());
  }

  override onPreloadOver(): void {
    // Only the first row of the table is used.
    const [gift] = xls.get('rechargeFirst').getValues();
    const bonus = gift.familyBonus.map(({ v1, v2 }) => `${ItemsInfo.getItemName(v1)}×${v2}`);
    this.imgFemale.visible = isFemale();
    this.imgMale.visible = !isFemale();
    this.imgIcon.skin = isFemale() ? 'firstRechargeGift/female.png' : 'firstRechargeGift/male.png';
    showItems(this.listGift, expectedRewards(rewardsOf(gift)), { showName: true });
    this.txtFamily.text = `家族成员领取时，额外赠送${bonus.join('、')}`;
    this.showButton();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnRecharge, () => (this.bought ? this.claim() : this.goToShop()));
    // The flags are loaded again before the button is redrawn, so it does not keep a role from
    // before the connection was lost.
    this.onEvent('reconnected', () => this.wait(this.loadState()).then(() => this.showButton()));
  }

  private async loadState(): Promise<void> {
    const { buyStatus, rewardStatus } = await net.sendAndWait(new pb.cs_get_first_recharge_gift_info());
    this.bought = buyStatus === 1;
    this.claimed = rewardStatus === 1;
    // If the reply to the claim was lost, the home screen still shows the button of the gift.
    if (this.claimed) RegRemoveManager.remove(REG_ENUM.FIRST_RECHARGE_GIFT);
  }

  private showButton(): void {
    this.btnRecharge.fontSkin = this.bought ? 'commonBtn/T_y_lingqu.png' : 'commonBtn/T_y_chongzhi.png';
    this.btnRecharge.disabled = this.claimed;
  }

  private goToShop(): void {
    // The shop is requested first, because it opens when this screen closes.
    this.openAfterClose('moneyShop.MoneyShopModule');
    this.destroy();
  }

  private async claim(): Promise<void> {
    // If the request fails, `claimed` stays false and the button stays enabled, so the player can
    // try again.
    await this.wait(claimGift());
    this.claimed = true;
    this.showButton();
  }
}

/**
 * This does not touch the screen, so a reply that arrives after closing still shows the items and
 * removes the entry.
 */
async function claimGift(): Promise<void> {
  const { item } = await net.sendAndWait(new pb.cs_get_first_recharge_gift());
  alert.showReward(GoodsInfo.createArray(item));
  // The refresh is not awaited: the entry is removed without waiting for it.
  void RedPoint.reqRedPointRefresh(GIFT_WAITS);
  RegRemoveManager.remove(REG_ENUM.FIRST_RECHARGE_GIFT);
}

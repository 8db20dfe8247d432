/*
 * Switches between a list of products to buy and pages with the reward of each VIP level. The
 * claimed marks are loaded before the screen shows, and `showPage` combines them with the player's
 * level to set the red dots and the claim button. Purchases arrive as events: a change in the bag
 * redraws the VIP progress, while a delivery refreshes the products and the open page. After a
 * reconnection, the marks are loaded again first.
 */
import * as alert from '#clientCore/alert/alert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { bySex } from '#clientCore/data/rewardsOf';
import { UIManager } from '#clientCore/main/UIManager';
import { RechargeManager } from '#clientCore/recharge/RechargeManager';
import { setActionKey } from '#core/component/busy';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import { RedPoint } from '#core/util/RedPoint';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { REWARD_WAITS } from '#rules/moneyShop';
import { INK } from '#ui/commonUI/text';
import { MoneyShopModuleUI } from '#ui/moneyShop/MoneyShopModuleUI';
import { IOS_TEST_IDS, type ProductRow, showProduct } from './showProduct';

const TAB = { CHARGE: 0, PRIVILEGE: 1 } as const;

/**
 * Sells spirit beans for money, and hands out the rewards for VIP levels. It can be opened with the number of a tab.
 */
export class MoneyShopModule extends viewOf(MoneyShopModuleUI) {
  private tab: number = TAB.CHARGE;
  /**
   * Kept apart from `tab`, since the wanted tab is drawn only after the preloads.
   */
  private firstTab: number = TAB.CHARGE;
  /** The VIP level whose page is shown. */
  private page = 1;
  /**
   * Takes the level of the table's last row, so the rows must be in ascending order. `vipLevel` is
   * read while the screen is constructed, so it must be loaded before that; `init` doesn't load
   * it.
   */
  private readonly lastLevel = xls.get('vipLevel').getValues().at(-1)!.level;
  /** Whether each level's reward has been claimed, from level 1. */
  private claimed: boolean[] = [];
  private readonly products = this.bindList(this.list, {
    render: showProduct,
    onTap: (row: ProductRow) => RechargeManager.buy(row.chargeId),
    isDeliberate: true,
  });

  override init(tab?: number): void {
    this.firstTab = tab ?? TAB.CHARGE;
    this.addPreLoad(xls.load('rechargeMoneyShop'));
    this.addPreLoad(this.loadClaimed());
  }

  /**
   * Without a number, asks about the charge tab, the same default that `init` uses.
   */
  override isAt(tab: number = TAB.CHARGE): boolean {
    return tab === this.tab;
  }

  override onPreloadOver(): void {
    // The products in `IOS_TEST_IDS` are listed only while `isIosTest` is set.
    const isListed = ({ chargeId }: ProductRow) => GlobalConfig.isIosTest || !IOS_TEST_IDS.includes(chargeId);
    this.products.array = xls.get('rechargeMoneyShop').getValues().filter(isListed);
    this.showTab(this.firstTab);
    this.showVipInfo();
    UIManager.setMoneyIds([MoneyManager.LEAF_MONEY_ID, MoneyManager.SPIRIT_BEAN_MONEY_ID]);
    UIManager.showCoinBox(this);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnTab, () => this.showTab(this.tab === TAB.CHARGE ? TAB.PRIVILEGE : TAB.CHARGE));
    this.onClick(this.btnPrev, () => this.showPage(this.page - 1));
    this.onClick(this.btnNext, () => this.showPage(this.page + 1));
    this.onClick(this.btnGetReward, this.claimPage);
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, this.showVipInfo);
    this.onEvent('product_delivered', this.onDelivery);
    this.onEvent('reconnected', this.catchUp);
  }

  private async loadClaimed(): Promise<void> {
    const { status } = await net.sendAndWait(new pb.cs_get_vip_level_reward_status());
    // The last mark belongs to level 1, hence the reversal: "0110" becomes false, true, true,
    // false, so levels 2 and 3 are claimed. A level beyond the end of the marks counts as not
    // claimed.
    this.claimed = [...status].reverse().map((mark) => mark === '1');
  }

  private async catchUp(): Promise<void> {
    await this.wait(this.loadClaimed());
    this.onDelivery();
  }

  // ---- drawing

  private showTab(tab: number): void {
    this.tab = tab;
    const isCharge = tab === TAB.CHARGE;
    this.boxCharge.visible = this.imgRed.visible = isCharge;
    this.boxAds.visible = !isCharge;
    // The picture's number is not the tab's number: the charge tab uses 2 and the privilege tab
    // uses 1.
    this.imgTab.skin = `moneyShop/tab${isCharge ? 2 : 1}.png`;
    // Starts at the player's own level. `showPage` raises a level of 0 to page 1.
    if (!isCharge) this.showPage(LocalInfo.vipLv);
  }

  /**
   * Limits the wanted page to 1 up to `lastLevel`, so callers may pass `page - 1` or `page + 1`
   * unchecked. At VIP 3 with levels 1 and 3 claimed, only level 2 is waiting: page 1 shows the red
   * dot for the next page, page 2 enables the claim button, and page 3 shows the dot for the
   * previous page.
   */
  private showPage(wanted: number): void {
    const { lastLevel } = this;
    const page = Math.min(Math.max(wanted, 1), lastLevel);
    const reached = Array.from({ length: LocalInfo.vipLv }, (_, index) => index + 1);
    const waiting = reached.filter((level) => !this.claimed[level - 1]);
    this.page = page;
    this.txtPage.text = `${page}/${lastLevel}`;
    this.imgAds.skin = `res/vipAds/${bySex('woman', 'man')}/${page}.png`;
    this.btnPrev.visible = page > 1;
    this.btnNext.visible = page < lastLevel;
    this.imgPrevRed.visible = waiting.some((level) => level < page);
    this.imgNextRed.visible = waiting.some((level) => level > page);
    this.btnGetReward.disabled = !waiting.includes(page);
    setActionKey(this.btnGetReward, page);
  }

  private showVipInfo(): void {
    const { lv, currExp, nextLvNeed, expPercent } = LocalInfo.parseVipInfoByExp(
      LocalInfo.srvUserInfo!.vipExp,
    );
    // At the last level there is no higher one, so the last level itself is shown as the next.
    const next = Math.min(lv + 1, this.lastLevel);
    this.txtVip.text = this.vipNow.text = lv;
    this.vipNext.text = next;
    // `nextLvNeed` is the amount still lacking, not the level's total. With 30 gained and 70
    // lacking, the text is "30/100". At 0 nothing is lacking, and the text says that the
    // experience is full.
    this.txtProgress.text = nextLvNeed === 0 ? '经验值已满' : `${currExp}/${nextLvNeed + currExp}`;
    this.boxFull.visible = nextLvNeed > 0;
    const { plain, bad: marked } = INK;
    this.txtNeed.innerHTML = StringUtils.getColorText2(['再充值 ', plain, nextLvNeed, marked, '元 ', plain]);
    this.txtNext.innerHTML = StringUtils.getColorText2(['可升至 ', plain, `VIP${next}`, marked]);
    // Moves the mask down by the part that is still empty. At an `expPercent` of 0.25 and a height
    // of 200, it sits at 150, and at 1 it sits at 0. The bar follows the mask, with the position
    // of `imgProgress` added.
    this.imgMask.y = (1 - expPercent) * this.imgProgress.height;
    this.imgBar.y = this.imgProgress.y + this.imgMask.y;
  }

  // ---- buying and claiming

  private onDelivery(): void {
    this.products.refresh();
    // On the charge tab no page needs redrawing, because `showTab` draws it when the player
    // switches.
    if (this.tab === TAB.PRIVILEGE) this.showPage(this.page);
  }

  /**
   * Claims the page that was open at the tap. The player may turn pages during the request, so the
   * redraw uses whichever page is open by then.
   */
  private async claimPage(): Promise<void> {
    await this.wait(this.claim(this.page));
    this.showPage(this.page);
  }

  private async claim(vipLevel: number): Promise<void> {
    const { rewardInfo } = await net.sendAndWait(new pb.cs_get_vip_level_reward({ vipLevel }));
    // Marked only after the reply, so a failed request leaves the level claimable. Level 1 is at
    // index 0.
    this.claimed[vipLevel - 1] = true;
    alert.showReward(GoodsInfo.createArray(rewardInfo), '领取成功', { btnType: alert.Btn_Type.ONLY_SURE });
    // Not waited for, so the claim finishes without the red dot's refresh.
    void RedPoint.reqRedPointRefresh(REWARD_WAITS);
  }
}

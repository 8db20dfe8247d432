/*
 * Hosts one panel at a time beside a column of tabs. Opening reloads the table and fetches the
 * recharge info, then the tabs are laid out, and popupOver chooses the first one to show. Panels
 * are built at the first visit to their tab and kept. After a claim, only the info is fetched
 * again and passed to the current panel; stale data also reloads the table and works out the tabs
 * anew.
 */
import * as alert from '#clientCore/alert/alert';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import type { BaseModule } from '#core/base/BaseModule';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { PetCard } from '#rules/flowerPet';
import { ACTIVITIES, ACTIVITY, type Activity, GATES, isOffered, isRunning } from '#rules/rechargeActivity';
import { RechargeActivityModuleUI } from '#ui/rechargeActivity/RechargeActivityModuleUI';
import { BasePanel } from './BasePanel';
import { ContinueRechargePanel } from './ContinueRechargePanel';
import { CumulativeRechargePanel } from './CumulativeRechargePanel';
import { CumulativeSpendPanel } from './CumulativeSpendPanel';
import { PetGiftPanel } from './PetGiftPanel';
import { SingleRechargePanel } from './SingleRechargePanel';
import { type RechargeInfo, stepsOf } from './steps';

/**
 * The advert is no activity, but its number names its tab buttons in the same way, as in
 * btnTabShow_5.
 */
const PET_ADVERT = 5;
const PET_ADVERT_LEVEL = 8;

const TABS = [...ACTIVITIES, PET_ADVERT] as const;
type Tab = (typeof TABS)[number];

/**
 * The record is typed by Tab, so a tab without a panel does not compile.
 */
const PANELS: Record<Tab, new () => BaseModule> = {
  [ACTIVITY.SINGLE]: SingleRechargePanel,
  [ACTIVITY.SEQUENCE]: ContinueRechargePanel,
  [ACTIVITY.SPEND]: CumulativeSpendPanel,
  [ACTIVITY.RECHARGE]: CumulativeRechargePanel,
  [PET_ADVERT]: PetGiftPanel,
};

const FIRST_TAB_Y = 30;
const TAB_PITCH = 90;

/**
 * The recharge activities that are open to the player. The window can be opened with the index of an activity among
 * those that are running.
 */
export class RechargeActivityModule extends viewOf(RechargeActivityModuleUI) {
  /**
   * Kept from init until popupOver, because tabAt can resolve it only once the table is loaded.
   */
  private firstPlace?: number;
  private shownTabs: Tab[] = [];
  private rechargeInfo!: RechargeInfo;
  private readonly panels: Partial<Record<Tab, BaseModule>> = {};
  private panel?: BaseModule;
  private tab?: Tab;

  override init(place?: number): void {
    this.firstPlace = place;
    // The dates in this table change every fortnight.
    this.addPreLoad(xls.reload('rechargeActivity'));
    this.addPreLoad(this.checkRechargeInfo());
  }

  override isAt(place?: number): boolean {
    return place === undefined || this.tab === this.tabAt(place);
  }

  override onPreloadOver(): void {
    this.layoutTabs();
    // No tab is chosen yet, so each shown tab appears in its unselected form.
    this.showTabs();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    for (const tab of TABS) this.onClick(this[`btnTabHide_${tab}`], () => this.onTabClick(tab));
    this.onEvent('RECHARGE_ACTIVITY_GET_REWARD', this.refreshRechargeInfo);
    this.onStale(this.catchUp);
  }

  override popupOver(): void {
    // Compared with undefined because 0 is a valid place.
    const wanted = this.firstPlace === undefined ? undefined : this.tabAt(this.firstPlace);
    if (wanted && this.shownTabs.includes(wanted)) this.onTabClick(wanted);
    else if (this.shownTabs.length === 0) this.closeAsEmpty();
    else {
      // The wanted activity is running but not shown to this player, so the condition is announced
      // before the first shown tab opens instead.
      if (wanted && wanted !== PET_ADVERT) this.showUnlockCondition(wanted);
      this.onTabClick(this.shownTabs[0]);
    }
  }

  /**
   * Counts the running activities, not the shown ones, so a place does not shift with the player's
   * level or payments. If only two activities run, places 0 and 1 are those two, 2 is the advert,
   * and 3 gives undefined.
   */
  private tabAt(place: number): Tab | undefined {
    const now = serverTime();
    return TABS.filter((tab) => tab === PET_ADVERT || isRunning(stepsOf(tab), now))[place];
  }

  private showUnlockCondition(activity: Activity): void {
    const { level, paid } = GATES[activity];
    // The level comes first: the payment is named only to a player whose level is high enough.
    const isTooYoung = LocalInfo.userLv < level;
    alert.showFWords(isTooYoung ? `等级达到${level}级后开启！` : `累计充值${paid}元后开启！`);
  }

  private closeAsEmpty(): void {
    alert.showSmall('当前没有任何充值活动！', { btnType: alert.Btn_Type.ONLY_SURE });
    this.destroy();
  }

  private async checkRechargeInfo(): Promise<void> {
    this.rechargeInfo = await net.sendAndWait(new pb.cs_get_activity_gift_bag_info());
  }

  private async refreshRechargeInfo(): Promise<void> {
    await this.wait(this.checkRechargeInfo());
    this.showRechargeInfo();
  }

  private showRechargeInfo(): void {
    // The pet advert does not extend BasePanel and takes no recharge info, so it is passed over.
    if (this.panel instanceof BasePanel) this.panel.init(this.rechargeInfo);
  }

  /** Loads the activities again. When a new fortnight begins, all of them start again, and some are no longer shown. */
  private async catchUp(): Promise<void> {
    // Both have to arrive before layoutTabs, since isShown reads the steps as well as the total
    // paid.
    await this.wait(Promise.all([xls.reload('rechargeActivity'), this.checkRechargeInfo()]));
    this.layoutTabs();
    // The player stays on the current tab if it is still shown, and otherwise moves to the first.
    const tab = this.shownTabs.find((each) => each === this.tab) ?? this.shownTabs[0];
    if (!tab) this.closeAsEmpty();
    else if (tab !== this.tab) this.onTabClick(tab);
    else {
      // The panel is already open, but it still holds the old steps and info, so it is initialised
      // again.
      this.showTabs(tab);
      this.showRechargeInfo();
    }
  }

  /**
   * Closes the gaps left by hidden tabs: the third shown tab lies at 30 + 2 * 90 = 210, whichever
   * tab it is.
   */
  private layoutTabs(): void {
    this.shownTabs = TABS.filter((tab) => this.isShown(tab));
    for (const [place, tab] of this.shownTabs.entries())
      this[`btnTabShow_${tab}`].y = this[`btnTabHide_${tab}`].y = FIRST_TAB_Y + place * TAB_PITCH;
  }

  private isShown(tab: Tab): boolean {
    const level = LocalInfo.userLv;
    if (tab === PET_ADVERT) return level >= PET_ADVERT_LEVEL && !FlowerPetInfo.checkBuyHistory(PetCard.YEAR);
    return isOffered(tab, stepsOf(tab), {
      now: serverTime(),
      level,
      paid: this.rechargeInfo.accumulatePayCnt,
    });
  }

  /**
   * Each tab has two buttons at the same spot, one for the chosen state and one for the other. A
   * tab that is neither chosen nor among the shown ones has both hidden.
   */
  private showTabs(chosen?: Tab): void {
    for (const tab of TABS) {
      this[`btnTabShow_${tab}`].visible = tab === chosen;
      this[`btnTabHide_${tab}`].visible = tab !== chosen && this.shownTabs.includes(tab);
    }
  }

  private onTabClick(tab: Tab): void {
    this.tab = tab;
    this.showTabs(tab);
    // A panel built earlier is used again, so what it keeps, such as a tapped day, outlasts a
    // change of tab.
    this.panels[tab] ??= new PANELS[tab]();
    this.panel = this.panels[tab];
    void this.showPanel(this.boxPanelCon, this.panel, this.rechargeInfo);
  }
}

/*
 * Shows rewards on tabbed pages and opens detail panels when a page asks for one. `init` keeps the
 * ids by category, makes a tab for each category that has some and shows the first. `showPage`
 * creates and fills a page on its first visit and afterwards only switches visibility. The pages
 * do not call this module: they send `show_cloth_detail` and `show_fairy_detail`, and it answers
 * each with a single panel that it reuses until it closes.
 */
import type { RewardDetailInfo } from '#clientCore/data/RewardDetailInfo';
import type { BaseModule } from '#core/base/BaseModule';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { RewardDetailModuleUI } from '#ui/rewardDetail/RewardDetailModuleUI';
import type { TabUI } from '#ui/rewardDetail/render/TabUI';
import { CharacterRewardPanel } from './CharacterRewardPanel';
import { ClothDetailPanel } from './ClothDetailPanel';
import { ClothRewardPanel } from './ClothRewardPanel';
import { FairyDetailPanel } from './FairyDetailPanel';
import { FairyRewardPanel } from './FairyRewardPanel';
import { OtherRewardPanel } from './OtherRewardPanel';
import { CATEGORY, tabsOf } from './order';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    show_cloth_detail: [suitId: number, showsBuyHint: boolean];
    show_fairy_detail: [itemId: number];
  }
}

/**
 * Both fairy categories use one class but get separate instances, as `pages` is keyed by category.
 * A new category needs an entry here, or `showPage` fails on it.
 */
const PAGES: Record<number, new () => BaseModule> = {
  [CATEGORY.FAIRY]: FairyRewardPanel,
  [CATEGORY.FAIRY_KING]: FairyRewardPanel,
  [CATEGORY.CLOTH]: ClothRewardPanel,
  [CATEGORY.OTHER]: OtherRewardPanel,
  [CATEGORY.ROLE]: CharacterRewardPanel,
};

/** The possible rewards of a draw or an order, with a page for each category. */
export class RewardDetailModule extends viewOf(RewardDetailModuleUI) {
  private rewards: number[][] = [];
  /**
   * Categories start at 1, so 0 means that no tab is selected yet.
   */
  private shownCategory = 0;
  /** The pages that have been shown, by category. They keep their scroll positions. */
  private readonly pages = new Map<number, BaseModule>();
  private fairyDetail?: FairyDetailPanel;
  private clothDetail?: ClothDetailPanel;
  private readonly tabs = this.bindList(this.listTab, { render: this.renderTab, onTap: this.showPage });

  override init({ rewardArr }: RewardDetailInfo): void {
    // Must be set before `showPage`, which reads the ids of its category from here.
    this.rewards = rewardArr;
    this.tabs.array = tabsOf(rewardArr);
    // A lone tab offers no choice, so it is hidden. Without rewards there are no tabs, and no page
    // is created.
    this.tabs.visible = this.tabs.length > 1;
    if (this.tabs.length > 0) this.showPage(this.tabs.array[0]);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onEvent('show_cloth_detail', this.showClothDetail);
    this.onEvent('show_fairy_detail', this.showFairyDetail);
  }

  protected override closeOver(): void {
    // The suit panel sits on another layer and the fairy panel is opened through `DialogMgr`, so
    // both are removed here explicitly.
    this.fairyDetail?.destroy();
    this.clothDetail?.dispose();
  }

  private renderTab(tab: ViewOf<typeof TabUI>, category: number): void {
    // For the selected category 3 this gives `tabBgSelect.png` and `tabSelect_3.png`.
    const state = category === this.shownCategory ? 'Select' : 'Normal';
    tab.imgBg.skin = `rewardDetail/tabBg${state}.png`;
    tab.imgWord.skin = `rewardDetail/tab${state}_${category}.png`;
  }

  private showPage(category: number): void {
    this.shownCategory = category;
    // Must follow the assignment above, as `renderTab` compares each tab with `shownCategory`.
    this.tabs.refresh();
    if (!this.pages.has(category)) {
      const page = this.mcPanelCon.addChild(new PAGES[category]());
      page.name = `page${category}`;
      page.init(this.rewards[category]);
      this.pages.set(category, page);
    }
    for (const [each, page] of this.pages) page.visible = each === category;
  }

  private showFairyDetail(itemId: number): void {
    this.fairyDetail ??= new FairyDetailPanel();
    this.fairyDetail.show(itemId);
  }

  /**
   * The page of clothes passes false for the hint, and the page of fairies passes true.
   */
  private showClothDetail(suitId: number, showsBuyHint: boolean): void {
    this.clothDetail ??= new ClothDetailPanel();
    this.clothDetail.showCloth(suitId, showsBuyHint);
    this.clothDetail.showPanel();
  }
}

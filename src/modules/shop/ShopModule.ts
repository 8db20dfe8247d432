/*
 * Runs the plant shop: it sorts the catalogue into three pages, shows one page per tab and reacts
 * to purchases. `getInfo` gives the pages their rows and selects a tab, which calls `showTab`. It
 * runs after the preload, on stale data and after each purchase reported by `SHOP_BUY_SUCC`. The
 * cards and the dialog for a purchase reach this class by events only.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { Point } from '#engine/Point';
import { timer } from '#engine/timer';
import { ShopModuleUI } from '#ui/shop/ShopModuleUI';
import { BuySuccPanel } from './BuySuccPanel';
import { CLOSE_BY_PUT, SHOP_BUY_SUCC, SHOP_HIDE_ITEM_INFO_TIPS, SHOP_SHOW_ITEM_INFO_TIPS } from './events';
import { GardenPanel } from './GardenPanel';
import { HousePanel } from './HousePanel';
import { InfoTipsPanle } from './InfoTipsPanle';
import { SeedPanel } from './SeedPanel';
import { ShopDB } from './ShopDB';
import { ShopItemData } from './ShopItemData';
import type { ShopPage } from './ShopPage';

/**
 * The plant shop. It can be opened with the id of an item. It then shows the page with that item, and for a seed also
 * opens the purchase dialog.
 */
export class ShopModule extends viewOf(ShopModuleUI) {
  /**
   * Fields are initialised in order, so the three pages have to stand before `pages`, which holds
   * them.
   */
  private readonly seeds = new SeedPanel(this.seedPanel);
  private readonly houses = new HousePanel(this.housePanel);
  private readonly decorations = new GardenPanel(this.gardenPanel);
  /** The pages, in the order of the tabs. The types in the catalogue have the same order. */
  private readonly pages: readonly ShopPage[] = [this.seeds, this.houses, this.decorations];
  private readonly tabs = this.bindTabs([this.tab_0, this.tab_1, this.tab_2], this.showTab);
  private readonly success = new BuySuccPanel();
  private readonly tip = new InfoTipsPanle();
  /**
   * The id of the item that the shop was opened for, or 0 for none.
   */
  private wanted = 0;

  override init(itemId?: number): void {
    this.wanted = itemId ?? 0;
    // `ShopDB` reads this table as soon as it is created, so `getInfo` must not run before the
    // load has ended.
    this.addPreLoad(xls.load('shop'));
  }

  override isAt(itemId = 0): boolean {
    // An item that no page sells gives -1, which matches no selected tab.
    return itemId === 0 || this.pageSelling(itemId) === this.tabs.index;
  }

  override onPreloadOver(): void {
    // Has to come first, as `pageSelling` searches the rows that it sets. If the item is not
    // found, the tab selected by `getInfo` stays.
    this.getInfo();
    const tab = this.pageSelling(this.wanted);
    if (tab >= 0) this.tabs.select(tab);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.onClose);
    for (const tab of [this.tab_0, this.tab_1, this.tab_2])
      tab.on(Events.CLICK, this, guide.reportAction, ['clickShopModuleTab']);
    this.success.on(CLOSE_BY_PUT, this, this.closeByPut);
    this.onEvent(SHOP_BUY_SUCC, this.showBuyReward);
    this.onStale(this.getInfo);
    this.onEvent(SHOP_SHOW_ITEM_INFO_TIPS, this.showInfoTips);
    this.onEvent(SHOP_HIDE_ITEM_INFO_TIPS, () => this.tip.removeSelf());
    guide.provideTargets(this, 'shopModule', (name) => this.findGuideHoleInfo(name));
  }

  override popupOver(): void {
    guide.reportState('shopModuleOpen');
    // Tab 0 holds the seeds. An id that no page sells, such as a workshop already owned, ends here
    // too, and `showDirectBuy` then offers the first seed.
    if (this.wanted > 0 && this.tabs.index === 0) this.seeds.showDirectBuy(this.wanted);
  }

  private pageSelling(itemId: number): number {
    return this.pages.findIndex((page) => page.sells(itemId));
  }

  private getInfo(): void {
    const catalogue = new ShopDB();
    // Types count from 1 and pages from 0: the page at index 1 gets the items of type 2, the
    // workshops.
    for (const [index, page] of this.pages.entries())
      page.setData(catalogue.getListbyType(index + 1).map((row) => new ShopItemData(row)));
    // Keeps the current tab. If none is selected yet and the index is -1, the first tab is taken.
    this.tabs.select(Math.max(0, this.tabs.index));
  }

  private showTab(tab: number): void {
    for (const page of this.pages) page.hide();
    this.pages[tab].show();
  }

  private showBuyReward(itemId: number, count: number): void {
    // The rows are built again, so that a workshop which now counts as owned leaves its page.
    this.getInfo();
    this.success.show(itemId, count);
    // If the dialog is still displayed from an earlier purchase, `show` has already updated it.
    if (!this.success.displayed) DialogMgr.ins.openOver(this, this.success);
  }

  private showInfoTips(itemId: number, onStage: Point): void {
    // The event gives a point on the stage, but the tip becomes a child of this screen and needs
    // local coordinates.
    const { x, y } = this.globalToLocal(onStage.x, onStage.y);
    this.tip.show(itemId);
    this.addChild(this.tip.pos(x, y));
  }

  private onClose(): void {
    this.destroy();
    guide.reportAction('clickShopCloseBtn');
  }

  /** Closes the shop without opening another screen, so that the player can place the purchase on the map. */
  private closeByPut(): void {
    this.needOpenMod = undefined;
    this.destroy();
  }

  private findGuideHoleInfo(name: string): guide.GuideTarget | undefined {
    if (name === 'btnBuySeed') return this.seeds.getBtnBuy(0);
    if (name === 'btnBuySeed_2') return this.seeds.getBtnBuy(1);
    if (name === 'btnPut') return this.success.btnPut;
    // For these two names the result is `undefined`. The button is highlighted two frames later by
    // `pointAtFirst`, if the page has a first cell by then.
    if (name === 'btnBuyBuild') timer.frameOnce(2, this, this.pointAtFirst, [this.houses]);
    if (name === 'btnBuyDec') timer.frameOnce(2, this, this.pointAtFirst, [this.decorations]);
    return undefined;
  }

  private pointAtFirst(page: ShopPage): void {
    const target = page.getBtnBuy(0);
    if (target) guide.highlight(target);
  }
}

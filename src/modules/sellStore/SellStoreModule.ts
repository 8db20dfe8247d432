/*
 * Runs the store's screen: it creates the pages when they are first needed, shows one at a time
 * and dresses a figure in the clothes that are tried on. `init` picks the kind of store and starts
 * the loading, and initOver then fills the shared model and selects the first tab. The pages
 * change that model, whose events lead back to the figure. The model outlives the screen, so
 * closeOver empties it.
 */
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { UIManager } from '#clientCore/main/UIManager';
import { Person } from '#clientCore/person/Person';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as res from '#core/res/res';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';
import { SellStoreUI } from '#ui/sellStore/SellStoreUI';
import { CartPanel } from './CartPanel';
import { ClothPanel } from './ClothPanel';
import { DetailPanel } from './DetailPanel';
import { CLOTH_STORE_TYPE, SellStoreModel } from './SellStoreModel';
import { SuitPanel } from './SuitPanel';

const DOLL_SCALE = 0.6;
/** The number of frames until the cart's button has its final place, so that the guide can point at it. */
const CART_FRAMES = 2;

/** The clothing store. If it is opened with "clothExchange", it offers the clothes that cost heart petals. */
export class SellStoreModule extends viewOf(SellStoreUI) {
  private readonly model = SellStoreModel.instance;
  private readonly person = this.boxDoll.addChild(new Person(LocalInfo.sex)).scale(DOLL_SCALE);
  private readonly tabs = this.bindTabs([this.tab_cloth, this.tab_suit], (index) =>
    index === 0 ? this.showPieces() : this.showSuits(),
  );
  private shopType: number = CLOTH_STORE_TYPE.ClothStore;
  private clothPanel?: ClothPanel;
  private suitPanel?: SuitPanel;
  private detailPanel?: DetailPanel;
  private cartPanel?: CartPanel;

  override init(store?: 'clothExchange'): void {
    if (store === 'clothExchange') this.shopType = CLOTH_STORE_TYPE.GodTreeStore;
    // A figure shows only when all its clothes have loaded, so start loading before the store is visible.
    this.dressDoll();
    this.addPreLoad(res.load('atlas/clothTab.atlas'));
    this.addPreLoad(xls.reload('clothStore'));
  }

  override isAt(store?: 'clothExchange'): boolean {
    // Without an argument this is true for the ordinary store, and with "clothExchange" for the
    // exchange. The answer comes from the model, which learns the kind of store in initOver.
    return this.model.isExchange === (store === 'clothExchange');
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.onClose);
    this.onClick(this.btnClothChange, this.showClothChange);
    this.onEvent('EV_NEED_CHANGE_CLOTH', this.dressDoll);
    this.onEvent(globalEvent.USER_CHANGE_CLOTH, this.dressDoll);
    // Replaces just the offers, so the cart and the clothes that are tried on survive. initData
    // would clear both.
    this.onStale(() => this.wait(xls.reload('clothStore')).then(() => this.model.readOffers()));
    guide.provideTargets(this, 'sellStoreModule', (name) =>
      name === 'btnSure' ? this.cartPanel?.btnSure : this.clothPanel?.guideTarget(name),
    );
  }

  override initOver(): void {
    // Must come before the lines below: the heading depends on the kind of store, and the first
    // page lists the offers that are read here.
    this.model.initData(this.shopType);
    if (this.model.isExchange) this.txtHeading.text = '服装兑换';
    for (const part of [this.boxTab, this.btnClothChange]) LayerManager.keepLeft(part);
    this.tabs.select(0);
  }

  override popupOver(): void {
    UIManager.setMoneyIds(this.model.currencies);
    UIManager.showCoinBox(this);
    guide.reportState('sellStoreModuleOpen');
  }

  protected override closeOver(): void {
    this.person.destroy();
    // Drops the offers, the cart and the tried-on clothes, but not the record of purchases that
    // still wait for a reply.
    this.model.clearData();
    guide.reportAction('clickSellStoreCloseBtn');
  }

  // ---- pages

  private showPieces(): void {
    // A page is kept once it has been created, so its tab and its search are still there when the
    // player comes back to it.
    this.clothPanel ??= this.addChild(new ClothPanel(() => this.onOpenCart()));
    this.clothPanel.showTotals();
    this.showPage(this.clothPanel);
    // The detail page may have dressed the figure in a whole suit, so bring back the clothes that
    // are tried on.
    this.dressDoll();
  }

  private showSuits(): void {
    this.suitPanel ??= this.addChild(new SuitPanel((suitId) => this.showDetail(suitId)));
    this.showPage(this.suitPanel);
  }

  private showDetail(suitId: number): void {
    this.detailPanel ??= this.addChild(new DetailPanel(() => this.showSuits()));
    this.detailPanel.show(suitId);
    this.showPage(this.detailPanel);
    // Shows the suit together with the clothes that the player really wears. Pieces that are tried
    // on are left out, but the model keeps them.
    this.person.replaceByIdArr([
      ...LocalInfo.wearingClothIdArr,
      ...(SuitsInfo.getSuitInfo(suitId).clothes ?? []),
    ]);
  }

  private showPage(shown: Sprite): void {
    // Pages that have not been opened yet are undefined and are skipped.
    for (const page of [this.clothPanel, this.suitPanel, this.detailPanel])
      if (page) page.visible = page === shown;
    this.boxDoll.visible = shown !== this.suitPanel;
    // The detail page has its own close button, which leads back to the suits, so the store's
    // button and the tabs are hidden meanwhile.
    this.btnClose.visible = this.boxTab.visible = shown !== this.detailPanel;
  }

  private dressDoll(): void {
    this.person.replaceByIdArr(this.model.actualWearingClothes);
  }

  private onOpenCart(): void {
    // The cart lies above the current page and so does not go through showPage. The same panel is
    // used again, and its `show` ticks all rows afresh.
    this.cartPanel ??= new CartPanel(() => this.clothPanel?.showTotals());
    this.addChild(this.cartPanel).show();
    timer.frameOnce(CART_FRAMES, this, () => guide.reportState('waitShowCatPanelOpen'));
  }

  // ---- leaving

  /** Always goes back to the map, even if another screen opened the store. */
  private onClose(): void {
    this.needOpenMod = undefined;
    this.destroy();
  }

  private showClothChange(): void {
    // Name the next screen before this one is destroyed, since the closing is what opens it.
    this.openAfterClose('clothChange.ClothChangeModule');
    this.destroy();
  }
}

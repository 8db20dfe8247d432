/*
 * Runs one screen that switches between two panels, a shop's list of suits and the pieces of one
 * suit. `init` picks the shop that both panels are given. A tapped suit comes back from the list
 * through a callback, and the back button leads from the pieces to the list, or from the list out
 * of the screen.
 */
import { UIManager } from '#clientCore/main/UIManager';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { FamilyTailorModuleUI } from '#ui/familyTailor/FamilyTailorModuleUI';
import { MakePanel } from './panel/MakePanel';
import { ShowPanel } from './panel/ShowPanel';
import { type Shop, ShopType, type Suit, tailorHut, temple } from './shops';

const BACK_SIZE = 68;

/**
 * Makes clothes from goods. With type 0 it is the family's tailor hut, and `lv` is the hut's level; otherwise it is the
 * temple.
 */
export class FamilyTailorModule extends viewOf(FamilyTailorModuleUI) {
  private shop: Shop = temple;
  private readonly suitPanel = new ShowPanel((suit) => this.showSuit(suit));
  private readonly makePanel = new MakePanel();

  override init(datum?: { type: number; lv?: number }): void {
    this.shop = datum?.type === ShopType.TAILOR ? tailorHut(datum.lv ?? 0) : temple;
    this.bg.skin = this.shop.background;
    this.txtHeading.text = this.shop.title;
    this.btnBack.size(BACK_SIZE, BACK_SIZE);
    // `suitsOf` reads this table without waiting, so it has to be loaded before the list is shown.
    this.addPreLoad(xls.load(this.shop.table));
  }

  override addEventListeners(): void {
    this.onClick(this.btnBack, this.onBack);
    guide.provideTargets(this, 'familyTailorModule');
  }

  override initOver(): void {
    if (this.shop.type === ShopType.TAILOR) UIManager.showCoinBox(this);
    this.showSuits();
  }

  protected override closeOver(): void {
    // `MakePanel` keeps one doll for all suits, so its box is disposed of here and not when the
    // player returns to the list.
    this.makePanel.boxDoll.dispose();
  }

  private showSuits(): void {
    this.btnBack.skin = 'commonBtn/btn_l_y_home.png';
    void this.showPanel(this.boxPanel, this.suitPanel, this.shop);
  }

  private showSuit(suit: Suit): void {
    this.btnBack.skin = 'commonBtn/btn_l_y_back.png';
    void this.showPanel(this.boxPanel, this.makePanel, { shop: this.shop, suit });
  }

  private onBack(): void {
    // The panel has a parent only while it is on display, which tells the two panels apart.
    if (this.makePanel.parent) {
      this.showSuits();
    } else {
      if (this.shop.type === ShopType.TEMPLE) this.openAfterClose('clothChange.ClothChangeModule');
      this.destroy();
    }
    guide.reportAction('clickBackIcon');
  }
}

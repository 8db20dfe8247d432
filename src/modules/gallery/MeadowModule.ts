import { showCost, showItems } from '#clientCore/alert/itemViews';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { serverTime } from '#core/net/serverClock';
import { viewOf } from '#core/view/viewOf';
import { HOUR } from '#rules/day';
import { MeadowModuleUI } from '#ui/gallery/MeadowModuleUI';

const { FAIRY_BEAN_MONEY_ID, LEAF_MONEY_ID, SPIRIT_BEAN_MONEY_ID, HEALTH_ID } = MoneyManager;
const [ABOUT, STALL] = [0, 1];
const GOODS = [
  { id: FAIRY_BEAN_MONEY_ID, cnt: 500 },
  { id: LEAF_MONEY_ID, cnt: 20 },
  { id: HEALTH_ID, cnt: 5 },
];
const PRICE = 60;

/** A sample of a full-screen module, made of the shared components. It is opened with the number of a place. */
export class MeadowModule extends viewOf(MeadowModuleUI) {
  private spot = 1;
  private readonly tabs = this.bindTabs([this.tabAbout, this.tabStall], this.showPage);

  override init(spot = 1): void {
    super.init(spot);
    this.spot = spot;
    this.txtHeading.text = `花园小径 ${spot}`;
    this.tabs.select(ABOUT);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnPopup, this.openPopup);
    this.onClick(this.btnNext, this.goOn);
  }

  private showPage(page: number): void {
    this.txtAbout.visible = page === ABOUT;
    this.boxStall.visible = page === STALL;
    if (page === STALL) this.showStall();
  }

  /** Shows the goods, and counts down to the next full hour. At that time, the countdown starts again. */
  private showStall(): void {
    showItems(this.listGoods, GOODS, { showName: true });
    showCost(this.price, SPIRIT_BEAN_MONEY_ID, PRICE);
    this.countDown(this.txtTime, (Math.floor(serverTime() / HOUR) + 1) * HOUR, { done: this.showStall });
  }

  private openPopup(): void {
    void ModuleManager.open('gallery.SeedModule', this.spot);
  }

  /** Opens the next place. When that closes, this place opens again. */
  private goOn(): void {
    const { spot } = this;
    this.destroy();
    const back = { openWhenClose: 'gallery.MeadowModule', openData: spot } as const;
    void ModuleManager.open('gallery.MeadowModule', spot + 1, back);
  }
}

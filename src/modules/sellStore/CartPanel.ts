/*
 * Shows the cart that the shared store model holds and turns the ticked rows into a purchase. The
 * panel itself remembers which pieces are not ticked, and refreshView works out rows, totals and
 * buttons from the two together. Buying first compares the totals with what the player owns. If a
 * currency falls short it offers more of it, otherwise it closes the cart, waits for the model's
 * purchase and then asks whether to wear the clothes that are tried on.
 */
import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { outfitWith, saveWornClothes } from '#clientCore/data/saveWornClothes';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { GuideMainManager } from '#clientCore/guide/GuideMainManager';
import { LittleRechargManager, SHORTAGE } from '#clientCore/recharge/LittleRechargManager';
import { ignoreDoubleTap } from '#core/component/busy';
import * as guide from '#core/guide/guide';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { stage } from '#engine/stage';
import type { CartRenderUI } from '#ui/sellStore/CartRenderUI';
import { ShoppingCartPanelUI } from '#ui/sellStore/ShoppingCartPanelUI';
import { SellStoreModel } from './SellStoreModel';
import { showAmounts } from './showPrices';

const GUIDED_PURCHASE = 'clickCatPanelSureBtn';
/** The number of the guide's steps for a purchase: the purchase itself, and the message after it. */
const GUIDED_STEPS = 2;

const tell = (text: string) => alert.showSmall(text, { btnType: alert.Btn_Type.ONLY_SURE });

function offerMore(currency: number, missing: number): Promise<void> {
  const sell = () => alert.alertQuickBuy(currency, missing, true);
  return currency === MoneyManager.CLOTH_MONEY_ID
    ? LittleRechargManager.instacne.handleShortage(SHORTAGE.CLOTHES_COINS, sell)
    : sell();
}

/** The cart, which lies above the store. The player ticks the clothes to buy, pays, and can put them on at once. */
export class CartPanel extends viewOf(ShoppingCartPanelUI) {
  private readonly model = SellStoreModel.instance;
  /**
   * Holds the exceptions, not the choices, so a piece that is new in the cart starts out ticked.
   */
  private readonly unticked = new Set<number>();
  private readonly rows = this.bindList(this.list, {
    render: this.showRow,
    taps: { btnSelect: this.toggle },
  });

  constructor(private readonly onHide: () => void) {
    super();
    this.imgBackdrop.fitStage = () =>
      Object.assign(this.imgBackdrop, { x: -LayerManager.OFFSET, width: stage.width });
    this.onClick(this.btnClose, this.hide);
    this.onClick(this.btnAll, this.onAll);
    this.onDeliberateClick(this.btnSure, this.onBuy);
    this.onDeliberateClick(this.btnClear, () => this.model.clearCart());
    this.onEvent('EV_NEED_REFRESH_LIST', this.refreshView);
    guide.provideTargets(this, 'sellStoreCatPanel');
  }

  show(): void {
    this.visible = true;
    this.unticked.clear();
    this.refreshView();
    this.rows.scrollTo(0);
  }

  private hide(): void {
    this.visible = false;
    this.onHide();
  }

  private get ticked(): number[] {
    return this.model.cartClothes.filter((id) => !this.unticked.has(id));
  }

  private refreshView(): void {
    const { rows, ticked } = this;
    rows.array = this.model.cartClothes;
    // With 3 rows, the mark needs 3 ticked ones; an empty cart never shows it. onAll reads this
    // visibility to decide whether to untick or tick the rows, so it must be up to date.
    this.imgAll.visible = rows.length > 0 && ticked.length === rows.length;
    // This depends on the rows, not on the ticks: a filled cart with nothing ticked leaves the
    // button enabled, and onBuy deals with that case.
    this.txtEmpty.visible = this.btnSure.disabled = rows.length === 0;
    showAmounts(
      this.model.totalsOf(ticked),
      [this.imgCoin1, this.txtPrice1],
      [this.imgCoin2, this.txtPrice2],
    );
  }

  private showRow(cell: ViewOf<typeof CartRenderUI>, id: number): void {
    cell.img.skin = ItemsInfo.getItemIconUrl(id);
    cell.txtName.text = ItemsInfo.getItemName(id);
    cell.imgSelect.visible = !this.unticked.has(id);
    showAmounts(
      this.model.calcuFinalPriceById(id),
      [cell.imgCoin1, cell.txtPrice1],
      [cell.imgCoin2, cell.txtPrice2],
    );
  }

  private toggle(id: number): void {
    // `delete` returns false if the id was not in the set, which means that the row was ticked and
    // must now be unticked.
    if (!this.unticked.delete(id)) this.unticked.add(id);
    this.refreshView();
  }

  private onAll(): void {
    if (this.imgAll.visible) for (const id of this.rows.array) this.unticked.add(id);
    else this.unticked.clear();
    ignoreDoubleTap();
    this.refreshView();
  }

  private async onBuy(): Promise<void> {
    // Read once and kept, because the getter leaves out pieces that are being bought or are owned.
    // After the purchase it would no longer contain the clothes that are needed below.
    const { ticked } = this;
    for (const { v1: currency, v2: total } of this.model.totalsOf(ticked)) {
      // With a total of 120 and 100 owned, 20 are missing. The first currency that falls short
      // ends the method, so nothing is bought and the cart stays open.
      const missing = total - ItemsInfo.getItemNum(currency);
      if (missing <= 0) continue;
      // The guide blocks the way out of the cart, so skip its steps for the purchase.
      GuideMainManager.instance.skipAction(GUIDED_PURCHASE, GUIDED_STEPS);
      return offerMore(currency, missing);
    }
    guide.reportAction(GUIDED_PURCHASE);
    // An empty choice costs 0 and therefore passes the check of the currencies above.
    if (ticked.length === 0) return;
    this.hide();
    const confirmed = await this.wait(this.model.buyCloth(ticked));
    // While a guide runs, the bought pieces are put on without a question, so this comes before
    // the look at `confirmed`.
    if (guide.isRunning()) return saveWornClothes(outfitWith(ticked));
    if (!confirmed) return;
    alert.showSmall('是否立刻穿上当前试穿服装?', { callBack: { funArr: [() => this.putOnAll()] } });
  }

  private async putOnAll(): Promise<void> {
    // The clothes that are tried on can include pieces that were not part of the purchase. A
    // single one that the player does not own stops the change.
    if (!this.model.selectClothes.every((id) => LocalInfo.checkHaveCloth(id))) {
      tell('你尚未拥有部分服装!');
      return;
    }
    await saveWornClothes(this.model.actualWearingClothes);
    tell('换装成功!');
  }
}

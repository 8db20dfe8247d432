import * as alert from '#clientCore/alert/alert';
import { quickBuyRow } from '#clientCore/alert/quickBuyRow';
import { MONEY_SHOP, ToolTip } from '#clientCore/alert/ToolTip';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { busy } from '#core/component/busy';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { MainMoneyUI } from '#ui/main/MainMoneyUI';
import type { MoneyBoxUI } from '#ui/main/render/MoneyBoxUI';

const PLACES = 4;
const MARGIN = 60;
const EMPTY = 0;

/**
 * Shows how much the player has of up to four currencies. Screens can choose the currencies and bring the bar to the
 * front.
 */
export class CoinBar extends viewOf(MainMoneyUI) {
  /**
   * Screens that have brought the bar to the front, with the currencies that each has chosen. The bar shows the
   * currencies of the last screen.
   */
  private readonly currenciesByScreen = new Map<unknown, readonly number[]>();

  constructor() {
    super();
    this.name = 'coins';
    this.listMoney.content.mouseThrough = true;
    this.bindList(this.listMoney, { render: this.onMoneyRender, onTap: this.onMoneyTap });
    this.addToLayer();
  }

  setMoneyIds(ids: readonly number[]): void {
    if (ids.length > PLACES) {
      console.warn('资源栏目前只支持4个');
      return;
    }
    this.listMoney.array = [...Array(PLACES - ids.length).fill(EMPTY), ...ids];
  }

  bringToFront(owner: unknown): void {
    this.currenciesByScreen.delete(owner);
    this.currenciesByScreen.set(
      owner,
      this.listMoney.array.filter((id) => id !== EMPTY),
    );
    this.addToLayer();
  }

  /**
   * Ends the use of the bar by the screen `owner`. When no screen uses the bar any more, the bar goes behind the
   * screens again and shows the currencies `ids`.
   */
  release(owner: unknown, ids: readonly number[]): void {
    this.currenciesByScreen.delete(owner);
    this.setMoneyIds([...this.currenciesByScreen.values()].at(-1) ?? ids);
    this.addToLayer();
  }

  /** Adds the bar to its layer again, above the other nodes there. */
  addToLayer(): void {
    const layer = this.currenciesByScreen.size > 0 ? LayerManager.upMainLayer : LayerManager.uiLayer;
    layer.addChild(this);
  }

  override fitStage(): void {
    this.pos(stage.width - MARGIN, 0);
  }

  refresh(): void {
    this.listMoney.refresh();
  }

  private onMoneyRender(box: ViewOf<typeof MoneyBoxUI>, id: number): void {
    box.visible = id !== EMPTY;
    if (id === EMPTY) return;
    box.imgIIcon.skin = ItemsInfo.getItemIconUrl(id);
    box.txt.text = MoneyManager.checkIsMoney(id) ? MoneyManager.getNumById(id) : ItemsInfo.getItemNum(id);
    box.btnRed.visible = id === MoneyManager.SPIRIT_BEAN_MONEY_ID;
  }

  private onMoneyTap(id: number, box: Sprite): void {
    if (id === MoneyManager.SPIRIT_BEAN_MONEY_ID) ToolTip.gotoMod(MONEY_SHOP);
    else if (id === MoneyManager.HEART_ID) ToolTip.showTips(box, { id });
    else {
      const goods = quickBuyRow(id);
      // The whole bar is busy until the dialog opens. Otherwise, a late reply would replace the dialog of a later tap.
      if (goods) void busy(this.listMoney, () => alert.alertQuickBuy(id, goods.unitNum, true));
    }
  }
}

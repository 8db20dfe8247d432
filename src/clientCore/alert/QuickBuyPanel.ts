import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { unlessScreensClose } from '#clientCore/frame/unlessScreensClose';
import { BC } from '#core/event/BC';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { ITEM_USE } from '#rules/itemUse';
import { totalPrice } from '#rules/shop';
import { QuickBuyPanelUI } from '#ui/alert/QuickBuyPanelUI';
import { askToTopUp } from './askToTopUp';
import { BuyCount } from './BuyCount';
import { showFWords } from './messages';
import type { QuickBuyInfo } from './QuickBuyInfo';

/** Dialog in which the player chooses how many of an item to buy. */
export class QuickBuyPanel extends viewOf(QuickBuyPanelUI) {
  /** Items whose purchase has no reply yet. The player may have closed the dialog already. */
  static readonly pendingItems = new Set<number>();
  private count: BuyCount;

  constructor(private readonly info: QuickBuyInfo) {
    super();
    const { buyItemID, buyItemName, buyItemIntro, tokenID, singlePrice, haveNum, stepNum } = info;
    this.count = new BuyCount(info);
    this.txtName.text = buyItemName;
    this.txtIntro.text = buyItemIntro;
    this.txtHave.text = `拥有：${haveNum}`;
    // If the price of one item has decimals, show the price of `stepNum` items, for example "1 / 20个".
    this.txtPrice.text = Number.isInteger(singlePrice)
      ? singlePrice
      : `${totalPrice(singlePrice, stepNum)} / ${stepNum}个`;
    this.imgToken.skin = ItemsInfo.getItemIconUrl(tokenID);
    this.imgTotal.skin = this.imgToken.skin;
    this.showPicture(buyItemID);
    this.refresh();
  }

  override addEventListeners(): void {
    this.onClick(this.btnAdd, this.onAdd);
    this.onClick(this.btnReduce, () => this.change(() => this.count.reduce()));
    this.onClick(this.btnMax, () => this.change(() => this.count.max(this.affordable)));
    BC.addEvent(this, this.txtNum, Events.INPUT, this, this.onTyped);
    BC.addEvent(this, this.txtNum, Events.BLUR, this, this.refresh);
    this.onDeliberateClick(this.btnSure, this.onSure);
    this.onClick(this.btnCancel, () => this.cancel());
    this.onClick(this.btnClose, () => this.cancel());
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, this.showTotal);
    this.onStale(this.renewLimit);
    guide.provideTargets(this, 'quickBuy');
  }

  override popupOver(): void {
    guide.reportState('quickBuyOpen');
  }

  cancel(animate = true): void {
    DialogMgr.ins.close(this, animate);
    this.info.cancelFun?.call(this.info.caller);
  }

  get itemId(): number {
    return this.info.buyItemID;
  }

  private get affordable(): number {
    const { tokenID, singlePrice } = this.info;
    // Divide whole numbers. The result of a division by a decimal, such as 0.005, can be slightly too small, and
    // `floor` would then return one item too few.
    return Math.floor((ItemsInfo.getItemNum(tokenID) * 10000) / Math.round(singlePrice * 10000));
  }

  private get total(): number {
    return totalPrice(this.info.singlePrice, this.count.value);
  }

  private showPicture(id: number): void {
    const box = xls.get('itemBag').get(id);
    const isSuit = box?.event === ITEM_USE.GIFT_BOX && box.value > 0;
    this.imgBg.visible = !isSuit;
    this.ico.visible = !isSuit;
    this.imgSuit.visible = isSuit;
    if (isSuit) this.imgSuit.skin = pathConfig.getSuitImg(box.value, LocalInfo.sex);
    this.imgBg.skin = ItemsInfo.getItemIconBg(id);
    this.ico.skin = ItemsInfo.getItemIconUrl(SeedFlowerRelateConf.getRelateID(id) ?? id);
  }

  /**
   * Reloads the purchase limit, for example on a new day. Keeps the number that the player has entered if the limit
   * allows it.
   */
  private async renewLimit(): Promise<void> {
    const { info } = this;
    if (!info.askLimit) return;
    info.limitNum = await this.wait(info.askLimit());
    if (info.limitNum === 0) {
      showFWords('商品已售罄~');
      this.cancel();
      return;
    }
    const { value } = this.count;
    this.count = new BuyCount(info);
    this.count.type(String(value));
    this.refresh();
  }

  private refresh(): void {
    const { limitNum } = this.info;
    this.txtLimit.text = limitNum > 0 ? `还可购买${limitNum}次` : '';
    this.txtNum.text = this.count.value;
    this.showTotal();
  }

  private showTotal(): void {
    this.txtTotal.text = this.total;
    const isShort = this.total > ItemsInfo.getItemNum(this.info.tokenID);
    this.txtTotal.color = isShort ? '#d94b4b' : '#6b4432';
  }

  private change(how: () => void): void {
    how();
    this.refresh();
  }

  /** Corrects the text only if the number is too high. A low one may be unfinished: 2 can become 20. */
  private onTyped(): void {
    const typed = this.txtNum.text;
    this.count.type(typed);
    if (Number(typed) > this.count.value) this.refresh();
    else this.showTotal();
  }

  private onAdd(): void {
    this.change(() => this.count.add());
    guide.reportAction('clickQuickBuyAddBtn');
  }

  /**
   * Keeps the dialog open until the server has replied, so that further taps do not hit the shop below it. If the server
   * refuses the purchase, the dialog stays open.
   */
  private async onSure(): Promise<void> {
    const { tokenID, needCheck, buyItemID, sureFun, caller } = this.info;
    this.txtNum.focus = false;
    if (needCheck && this.total > ItemsInfo.getItemNum(tokenID)) {
      this.showShortage(tokenID);
      return;
    }
    const { pendingItems } = QuickBuyPanel;
    const purchase = unlessScreensClose(Promise.resolve(sureFun?.call(caller, buyItemID, this.count.value)));
    pendingItems.add(buyItemID);
    guide.reportAction('clickQuickBuySureBtn');
    await this.wait(purchase.finally(() => pendingItems.delete(buyItemID)));
    DialogMgr.ins.close(this);
  }

  private showShortage(tokenID: number): void {
    if (tokenID === MoneyManager.SPIRIT_BEAN_MONEY_ID) askToTopUp();
    else showFWords('物品不足');
  }
}

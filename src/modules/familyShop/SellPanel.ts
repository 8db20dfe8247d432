/*
 * Shows one row of `familyShop` and lets the player pick how many to buy. `init` stores the offer
 * and preloads the table and the purchase counts, on which the `goods` and `stock` getters depend.
 * Whatever changes the count or the stock ends in `setCount`, which limits the count and redraws
 * the total, the buttons and the remaining number. `buy` checks the stock, and `pay` sends the
 * request and records a success.
 */
import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import * as net from '#core/net/net';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { isTimeLimited } from '#rules/familyShop';
import { type GoodsRow, isLimited, leftOf, saleOf, unitPrice } from '#rules/goods';
import { totalPrice } from '#rules/shop';
import { SellPanelUI } from '#ui/familyShop/SellPanelUI';
import { boughtCounts } from './boughtCounts';

interface Offer {
  /** The row's id in `familyShop`. */
  id: number;
  /**
   * Called only for a reply with flag 0, after the purchase has been counted and the reward shown.
   */
  onBought?(reply: pb.sc_family_shop_buy_item, count: number): void;
}

/** Sells one of the family shop's goods, and stays open after a purchase. The shop itself uses the quick-buy dialog. */
export class SellPanel extends viewOf(SellPanelUI) {
  private offer!: Offer;
  private bought = new Map<number, number>();
  private count = 1;

  override init(offer: Offer = { id: 1 }): void {
    this.offer = offer;
    this.addPreLoad(xls.load('familyShop'));
    this.addPreLoad(this.loadBought());
  }

  private async loadBought(): Promise<void> {
    this.bought = await boughtCounts();
  }

  private get goods(): GoodsRow {
    return xls.get('familyShop').get(this.offer.id)!;
  }

  /**
   * Worked out at each access, so it follows both a reloaded map and a purchase added to it.
   */
  private get stock(): number {
    return leftOf(this.goods, this.bought.get(this.goods.itemId) ?? 0);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnAdd, () => this.setCount(this.count + 1));
    this.onClick(this.btnReduce, () => this.setCount(this.count - 1));
    this.onDeliberateClick(this.btnBuy, this.buy);
    this.onStale(() => this.wait(this.loadBought()).then(() => this.setCount(this.count)));
  }

  override initOver(): void {
    const { goods } = this;
    this.txName.text = ItemsInfo.getItemName(goods.itemId);
    this.txDesc.text = ItemsInfo.getItemDesc(goods.itemId);
    this.imgBorad.skin = ItemsInfo.getItemIconBg(goods.itemId);
    this.ico.skin = ItemsInfo.getItemIconUrl(goods.itemId);
    for (const coin of [this.iCost, this.iCost1]) coin.skin = ItemsInfo.getItemIconUrl(goods.cost.v1);
    this.txSell.text = `售价：${unitPrice(goods)}`;
    this.txResidue.visible = isTimeLimited(goods) || isLimited(goods);
    if (isTimeLimited(goods)) {
      const format = (seconds: number) => `剩余：${StringUtils.getDateStr(seconds)}`;
      // The panel closes itself when the sale ends.
      this.countDown(this.txResidue, saleOf(goods)[1], { format, done: this.destroy });
    }
    this.setCount(1);
  }

  private setCount(wanted: number): void {
    const { goods, stock } = this;
    const priceOf = (count: number) => totalPrice(unitPrice(goods), count);
    const money = ItemsInfo.getItemNum(goods.cost.v1);
    // The lower bound is applied last, so the count is at least 1 even with nothing left. With a
    // stock of 5, a wanted 7 becomes 5; with a stock of 0, a wanted 1 becomes 0 and then 1 again.
    // This is why `buy` has to test for an empty stock itself.
    this.count = Math.max(1, Math.min(wanted, stock));
    this.txCount.text = this.count;
    this.txTotal.text = priceOf(this.count);
    // Looks one step ahead: adding stops when the stock is used up or when one more would cost
    // more than the player has.
    this.btnAdd.disabled = this.count >= stock || priceOf(this.count + 1) > money;
    this.btnReduce.disabled = this.count <= 1;
    this.btnBuy.disabled = priceOf(this.count) > money;
    // Shows what would remain after this purchase: 5 in stock and a count of 2 give 3. Timed goods
    // are left out because their label holds the countdown.
    if (!isTimeLimited(goods)) this.txResidue.text = `剩余：${Math.max(0, stock - this.count)}`;
  }

  private async buy(): Promise<void> {
    if (this.stock === 0) {
      alert.showFWords('商品已售罄了哦~');
      return;
    }
    await this.wait(this.pay(this.goods.itemId, this.count));
    // The purchase has reduced the stock, so the count has to be limited again: a count of 3 falls
    // to 2 if only 2 are left.
    this.setCount(this.count);
  }

  private async pay(itemId: number, num: number): Promise<void> {
    const reply = await net.sendAndWait(new pb.cs_family_shop_buy_item({ itemId, num }));
    // A refused purchase leaves the counts alone and shows no reward.
    if (reply.flag !== 0) return;
    this.bought.set(itemId, (this.bought.get(itemId) ?? 0) + num);
    alert.showReward(GoodsInfo.createArray(reply.buyItems, true), '购买成功');
    this.offer.onBought?.(reply, num);
  }
}

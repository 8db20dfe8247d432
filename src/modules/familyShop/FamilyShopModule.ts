/*
 * Lists the goods of the `familyShop` table on two tabs and sells them through the quick-buy
 * dialog. `init` preloads the table and the purchase counts, which the shelf needs before
 * `initOver` selects the first tab. Locks and remaining stock are worked out from the building
 * level, the player's level and `bought` whenever a cell is drawn or tapped. A purchase updates
 * `bought` and redraws the list.
 */
import * as alert from '#clientCore/alert/alert';
import { QuickBuyInfo } from '#clientCore/alert/QuickBuyInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { UIManager } from '#clientCore/main/UIManager';
import * as net from '#core/net/net';
import { serverTime } from '#core/net/serverClock';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { BaseBuild, CONTRIBUTION } from '#rules/family';
import { isOnSale, isTimeLimited } from '#rules/familyShop';
import { type GoodsRow, leftOf, lockOf, unitPrice } from '#rules/goods';
import { FamilyShopModuleUI } from '#ui/familyShop/FamilyShopModuleUI';
import { boughtCounts } from './boughtCounts';
import { showGoods } from './showGoods';

const [PERMANENT, TIMELIMIT] = [0, 1];

/** The family's shop, which takes contribution points. It is opened with the level of the shop building. */
export class FamilyShopModule extends viewOf(FamilyShopModuleUI) {
  private shopLv = 0;
  /** The number of each item that the player has bought today or this week, by item id. */
  private bought = new Map<number, number>();
  /**
   * The order of the array sets the index: `tab2` is 0, the permanent goods, and `tab1` is 1, the
   * timed ones.
   */
  private readonly tabs = this.bindTabs([this.tab2, this.tab1], this.showShelf);
  private readonly shelf = this.bindList(this.list, {
    render: (cell, goods: GoodsRow) => showGoods(cell, goods, this.lockText(goods), this.stockOf(goods)),
    onTap: (goods) => this.offer(goods),
  });

  override init(shopLv = FamilyMgr.ins.getBuildLevel(BaseBuild.SHOP)): void {
    this.shopLv = shopLv;
    this.addPreLoad(xls.load('familyShop'));
    this.addPreLoad(this.getLimit());
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    // The list is redrawn only after the new counts have arrived, or its cells would show the old
    // stock again.
    this.onStale(() => this.wait(this.getLimit()).then(() => this.list.refresh()));
    // Timed goods start and end while the shop is open, so their shelf is filtered again each
    // second.
    this.everySecond(() => this.tabs.index === TIMELIMIT && this.showShelf());
  }

  override initOver(): void {
    UIManager.setMoneyIds([CONTRIBUTION]);
    UIManager.showCoinBox(this);
    this.tabs.select(PERMANENT);
  }

  private async getLimit(): Promise<void> {
    this.bought = await boughtCounts();
  }

  private showShelf(): void {
    // Comparing the two booleans serves both tabs: on tab 1 a row must be timed, and on tab 0 it
    // must not be.
    const isShown = (goods: GoodsRow) =>
      isTimeLimited(goods) === (this.tabs.index === TIMELIMIT) && isOnSale(goods, serverTime());
    this.shelf.array = xls.get('familyShop').getValues().filter(isShown);
    this.txNone.visible = this.list.length === 0;
  }

  private lockText(goods: GoodsRow): string {
    return lockOf(goods, this.shopLv, LocalInfo.userLv);
  }

  private stockOf(goods: GoodsRow): number {
    return leftOf(goods, this.bought.get(goods.itemId) ?? 0);
  }

  private offer(goods: GoodsRow): void {
    if (this.lockText(goods)) return;
    const left = this.stockOf(goods);
    if (left === 0) {
      alert.showFWords('商品已售罄~');
      return;
    }
    // Goods without a limit have an infinite `left`, which is passed as a `limitNum` of 0 with no
    // `askLimit`. That 0 cannot mean sold out, since that case has returned above. With 3 left,
    // `limitNum` is 3, and `askLimit` loads the counts again before it answers.
    const terms = {
      tokenID: goods.cost.v1,
      singlePrice: unitPrice(goods),
      haveNum: ItemsInfo.getItemNum(goods.itemId),
      limitNum: Number.isFinite(left) ? left : 0,
      askLimit: Number.isFinite(left) ? () => this.getLimit().then(() => this.stockOf(goods)) : undefined,
      sureFun: (itemId: number, num: number) => this.buy(itemId, num),
    };
    alert.quickBuy(Object.assign(new QuickBuyInfo(goods.itemId), terms));
  }

  private async buy(itemId: number, num: number): Promise<void> {
    const { flag } = await this.wait(net.sendAndWait(new pb.cs_family_shop_buy_item({ itemId, num })));
    if (flag !== 0) return;
    // Keeps the count right without another request: 2 bought before and 3 now make 5, and an item
    // not yet in the map starts from 0.
    this.bought.set(itemId, (this.bought.get(itemId) ?? 0) + num);
    this.list.refresh();
  }
}

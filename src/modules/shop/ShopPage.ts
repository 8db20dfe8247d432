import * as alert from '#clientCore/alert/alert';
import { QuickBuyInfo } from '#clientCore/alert/QuickBuyInfo';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { bindList } from '#core/component/bindList';
import { EventManager } from '#core/event/EventManager';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import type { ViewOf } from '#core/view/viewOf';
import type { List } from '#engine/List';
import type { Sprite } from '#engine/Sprite';
import { pb } from '#pb';
import type { ShopPageUI } from '#ui/shop/panel/ShopPageUI';
import { type Card, showOffer } from './cards';
import { SHOP_BUY_SUCC } from './events';
import type { ShopItemData } from './ShopItemData';

export type PageView = ViewOf<typeof ShopPageUI>;

/** How far the row can be pulled beyond its ends. */
const STRETCH = 50;

/**
 * A page of the plant shop, with a row of cards. Subclasses fill in the remaining parts of the cards, and start the
 * purchases.
 */
export abstract class ShopPage<Cell extends Card = Card> {
  protected rows: ShopItemData[] = [];
  protected readonly list: List<Card, ShopItemData>;

  constructor(
    private readonly view: PageView,
    cardClass: new () => Cell,
  ) {
    const list = view.list as Sprite as List<Card>;
    list.itemRender = cardClass;
    list.scrollBar!.elasticDistance = STRETCH;
    list.scrollBar!.touchScrollEnable = !guide.isRunning();
    this.list = bindList(list, {
      render: (card, row: ShopItemData) => {
        showOffer(card, row);
        this.render(card as Cell, row);
      },
      taps: {
        btnBuy: (row, card) => (card.boxLock.visible ? alert.showFWords('还未解锁！') : this.onBuy(row)),
      },
      isDeliberate: true,
    });
  }

  setData(rows: ShopItemData[]): void {
    this.rows = rows;
  }

  sells(itemId: number): boolean {
    return this.rows.some((row) => row.itemId === itemId);
  }

  show(): void {
    this.list.array = this.rows;
    this.view.visible = true;
  }

  hide(): void {
    this.view.visible = false;
  }

  getBtnBuy(index: number): guide.GuideTarget | undefined {
    const cell = this.list.getCell(index);
    return cell ? { cell, guideRealTarget: cell.btnBuy } : undefined;
  }

  protected abstract render(card: Cell, row: ShopItemData): void;

  protected abstract onBuy(row: ShopItemData): unknown;

  /** Lets the player choose how many to buy. */
  protected askCount({ itemId, cost }: ShopItemData, haveNum: number, bought: () => void): void {
    const [{ v1: tokenID, v2: singlePrice }] = cost;
    const sureFun = (id: number, num: number) => this.buy(id, num).then(bought);
    alert.quickBuy(Object.assign(new QuickBuyInfo(itemId), { tokenID, singlePrice, haveNum, sureFun }));
  }

  /**
   * Buys goods. `SHOP_BUY_SUCC` updates the number of seeds, and lets the shop show the purchase. If the shop has
   * closed, shows the goods as a reward.
   */
  protected async buy(id: number, num: number): Promise<void> {
    const { addItems } = await net.sendAndWait(new pb.cs_shop_buy_item({ id, num }));
    const [{ itemId, itemCnt }] = addItems;
    EventManager.event(SHOP_BUY_SUCC, [itemId, itemCnt]);
    if (!ModuleManager.checkModuleOpen('shop')) alert.showReward(GoodsInfo.createArray(addItems));
  }
}

import * as net from '#core/net/net';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { ITEM_USE } from '#rules/itemUse';
import { GoodsInfo } from './GoodsInfo';
import { MoneyManager } from './MoneyManager';

export interface BagEntry {
  goodsInfo: GoodsInfo;
  /** Row of the table `itemBag`, or null if the table has no row for the item. */
  xlsInfo: xls.Row<'itemBag'> | null;
}

const FIRST_MONEY = 9900000;

/** The item bag, with tools, gifts, seeds and currencies. */
export class ItemBagManager {
  private static readonly bag = new HashMap<BagEntry>();
  /**
   * Number of each gift box when the player last looked at it, or 0 before that. Needed for the red dots. Contains only
   * gift boxes that were in the bag at the start.
   */
  private static readonly seen = new HashMap<number>();

  static async setUp(): Promise<void> {
    const { items } = await net.sendAndWait(new pb.cs_get_all_item());
    ItemBagManager.bag.clear();
    ItemBagManager.seen.clear();
    const known = items.filter(({ itemId }) => xls.get('itemBag').has(itemId));
    if (known.length < items.length) console.warn('items that the table lacks', items);
    ItemBagManager.update(known);
    for (const { goodsInfo } of ItemBagManager.getItemsByEvent(ITEM_USE.GIFT_BOX)) {
      ItemBagManager.seen.add(goodsInfo.itemID, 0);
    }
  }

  /** Applies new counts from the server. Entries with a count of 0 are removed. */
  static update(items: readonly pb.ItemInfo[]): void {
    for (const { itemId, itemCnt } of items) {
      if (itemId > FIRST_MONEY) MoneyManager.add(itemId, itemCnt);
      const entry = ItemBagManager.bag.get(itemId);
      if (entry) entry.goodsInfo.itemNum = itemCnt;
      else if (itemCnt > 0) ItemBagManager.bag.add(itemId, entryOf(itemId, itemCnt));
      if (itemCnt === 0) ItemBagManager.bag.remove(itemId);
    }
  }

  static getItemNum(id: number): number {
    return ItemBagManager.getFairyNum(id)?.goodsInfo.itemNum ?? 0;
  }

  /** Returns the entry for an item, or null if the player has none. */
  static getFairyNum(id: number): BagEntry | null {
    return ItemBagManager.bag.get(id);
  }

  static checkItemEnough({ itemID, itemNum }: GoodsInfo): boolean {
    return ItemBagManager.getItemNum(itemID) >= itemNum;
  }

  /** Returns all entries, in the order in which they were added. */
  static getAllItems(): BagEntry[] {
    return ItemBagManager.bag.getValues();
  }

  static getItemsData(ids: readonly number[]): BagEntry[] {
    return ids.map((id) => ItemBagManager.bag.get(id) ?? entryOf(id, 0));
  }

  static getItemsByEvent(event: number): BagEntry[] {
    return ItemBagManager.getAllItems().filter(({ xlsInfo }) => xlsInfo?.event === event);
  }

  /** Whether the player has got more of a gift box since they last looked at it. */
  static needShowRed(id: number): boolean {
    const seen = ItemBagManager.seen.get(id);
    return seen !== null && ItemBagManager.getItemNum(id) > seen;
  }

  static checkHasItemRed(): boolean {
    return ItemBagManager.seen.getKeys().some((id) => ItemBagManager.needShowRed(Number(id)));
  }

  static cancleRed(id: number): void {
    if (ItemBagManager.seen.has(id)) ItemBagManager.seen.add(id, ItemBagManager.getItemNum(id));
  }
}

function entryOf(id: number, count: number): BagEntry {
  return { goodsInfo: new GoodsInfo(id, count), xlsInfo: xls.get('itemBag').get(id) };
}

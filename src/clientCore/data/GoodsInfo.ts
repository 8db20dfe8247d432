import type * as xls from '#core/xls/xls';
import type { pb } from '#pb';

/** An item id with a count. */
export class GoodsInfo {
  constructor(
    public itemID: number,
    public itemNum: number,
    /** Whether the items were given in place of an item that the player already owns. */
    public isExchanged?: true,
  ) {}

  /** Converts pairs from tables or items from messages. If `merge` is set, entries with the same id are added up. */
  static createArray(
    list: readonly (xls.pair | pb.Item | pb.ItemInfo | pb.Mts)[],
    merge = false,
  ): GoodsInfo[] {
    const goods = list.map(toGoods);
    if (!merge) return goods;
    const merged = new Map<number, GoodsInfo>();
    for (const each of goods) {
      const first = merged.get(each.itemID);
      if (first) first.itemNum += each.itemNum;
      else merged.set(each.itemID, each);
    }
    return [...merged.values()];
  }
}

function toGoods(item: xls.pair | pb.Item | pb.ItemInfo | pb.Mts): GoodsInfo {
  if ('v1' in item) return new GoodsInfo(item.v1, item.v2);
  if ('itemId' in item) return new GoodsInfo(item.itemId, item.itemCnt);
  if ('mtsId' in item) return new GoodsInfo(item.mtsId, item.mtsCnt);
  return new GoodsInfo(item.id, item.cnt, item.isExchanged || undefined);
}

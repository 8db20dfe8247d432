import type * as xls from '#core/xls/xls';
import type { pb } from '#pb';

/** An item and how many of it. */
export class GoodsInfo {
  constructor(
    public itemID: number,
    public itemNum: number,
    /** As `Item` of the rules says. */
    public isExchanged?: true,
  ) {}

  /** From pairs of tables or items of messages; with `merge`, equal ids become one entry. */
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

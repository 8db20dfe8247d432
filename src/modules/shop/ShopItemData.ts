import type * as xls from '#core/xls/xls';

/** The texts for an item's conditions, by kind. These numbers are not those of `UNLOCK_KIND`. */
const CONDITIONS: Record<number, string | undefined> = { 0: '等级高于', 2: '精灵神树等级高于' };

/** An item that the plant shop sells. */
export class ShopItemData {
  readonly id: number;
  readonly itemId: number;
  /** The price. `v1` is the id of the currency, `v2` the amount. */
  readonly cost: readonly xls.pair[];
  readonly unlockInfo: readonly xls.pair[];

  constructor({ id, itemId, sell, unlockConditions }: xls.Row<'shop'>) {
    this.id = id;
    this.itemId = itemId;
    this.cost = sell;
    this.unlockInfo = unlockConditions;
  }

  get conditionText(): string {
    if (this.unlockInfo.length === 0) return '无限制条件';
    return this.unlockInfo.map(({ v1, v2 }) => (CONDITIONS[v1] ? `${CONDITIONS[v1]}${v2}` : '')).join('且');
  }
}

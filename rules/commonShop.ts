import { type GoodsRow, saleOf, unitPrice } from './goods';
import { KIND } from './item';
import { ITEM_USE } from './itemUse';
import type { Row } from './tables';

export type CommonShopRow = Row<'commonShopID'>;

export type CommonGoodsRow = Row<'CommonShopData'>;

export type ItemFacts = Row<'itemBag'>;

/** Tells the shop rules which items and suits a player owns. */
export interface Belongings {
  /** Also true for a fairy sprite that the player has already used to awaken a form. */
  holds(itemId: number): boolean;
  hasSuit(suitId: number): boolean;
}

/** Returns the price of one item, rounded down. */
export const priceOf = (goods: GoodsRow) => Math.floor(unitPrice(goods));

export function isInSale(goods: GoodsRow, now: number): boolean {
  const [start = now, end = now] = saleOf(goods);
  return start <= now && now <= end;
}

/**
 * Whether the shop does not sell an item because the player already owns it. This applies to fairy sprites, and to gift
 * boxes that contain a suit.
 */
export function isOwned(itemId: number, item: ItemFacts | null | undefined, player: Belongings): boolean {
  if (item?.kind === KIND.FAIRY_SPRITE) return player.holds(itemId);
  return (
    item?.event === ITEM_USE.GIFT_BOX &&
    item.value > 0 &&
    (player.holds(itemId) || player.hasSuit(item.value))
  );
}

import { type GoodsRow, saleOf, unitPrice } from './goods';
import { ITEM_USE } from './itemUse';

export interface CommonShopRow {
  shopID: number;
  shopName: string;
  npcID: number;
  /** One to three, and the number of each one's pictures. */
  tabArr: number[];
  tabImgArr: number[];
  costCurrency: number[];
}

export interface CommonGoodsRow extends GoodsRow {
  /** 0 for both. */
  sex: number;
  /** The least pet card that the buyer must hold. */
  privilege: number;
}

/** What the item table tells of a thing. */
export interface ItemFacts {
  kind: number;
  event: number;
  value: number;
}

/** What a player has. */
export interface Belongings {
  holds(itemId: number): boolean;
  hasSuit(suitId: number): boolean;
}

const FAIRY_SPRITE = 23;

/** Of one unit, rounded down. */
export const priceOf = (goods: GoodsRow) => Math.floor(unitPrice(goods));

export const isForSex = ({ sex }: CommonGoodsRow, playerSex: number) => sex === 0 || sex === playerSex;

export function isInSale(goods: GoodsRow, now: number): boolean {
  const [start = now, end = now] = saleOf(goods);
  return start <= now && now <= end;
}

/** Nobody needs a second fairy sprite of a kind, or a suit twice. */
export function isOwned(itemId: number, item: ItemFacts | null | undefined, player: Belongings): boolean {
  if (item?.kind === FAIRY_SPRITE) return player.holds(itemId);
  return (
    item?.event === ITEM_USE.GIFT_BOX &&
    item.value > 0 &&
    (player.holds(itemId) || player.hasSuit(item.value))
  );
}

import { dayOf, weekOf } from './day';
import { secondsOfText } from './eventWindow';
import type { Row } from './tables';

export type GoodsRow = Row<'familyShop'>;

const [SHOP_LEVEL, PLAYER_LEVEL] = [1, 2];
const DAILY = 1;

export const isLimited = ({ limitation }: GoodsRow) => limitation.v1 > 0;
export const isDaily = ({ limitation }: GoodsRow) => limitation.v1 === DAILY;

/**
 * Returns a text that says why an item is not for sale yet, or an empty text if it is for sale. If both the shop's and
 * the player's level are too low, the text names the shop's level.
 */
export function lockOf({ openRequire }: GoodsRow, shopLv: number, playerLv: number): string {
  const shop = openRequire.find(({ v1, v2 }) => v1 === SHOP_LEVEL && v2 > shopLv);
  if (shop) return `商店${shop.v2}级上架`;
  const player = openRequire.findLast(({ v1, v2 }) => v1 === PLAYER_LEVEL && v2 > playerLv);
  return player ? `玩家${player.v2}级上架` : '';
}

/** Returns the start and end of the sale in Unix seconds. Returns an empty list for items that are always for sale. */
export const saleOf = ({ timeLimit }: GoodsRow) => (timeLimit ? timeLimit.split(';').map(secondsOfText) : []);

/** Returns the price of one item after the discount. It can be a fraction. */
export const unitPrice = ({ cost, vipDiscount }: GoodsRow) => Math.round(cost.v2 * vipDiscount * 1000) / 1000;

/** Returns how many more the player can buy today or this week. `bought` is the number already bought in that time. */
export const leftOf = (goods: GoodsRow, bought: number) =>
  isLimited(goods) ? Math.max(0, goods.limitation.v2 - bought) : Number.POSITIVE_INFINITY;

/** Returns the number of the day or week to which a purchase counts. */
export const periodOf = (goods: GoodsRow, now: number) => (isDaily(goods) ? dayOf(now) : weekOf(now));

import { dayOf, weekOf } from './day';
import { secondsOfText } from './eventWindow';
import type { Row } from './tables';

export type GoodsRow = Row<'familyShop'>;

const [SHOP_LEVEL, PLAYER_LEVEL] = [1, 2];
const DAILY = 1;

export const isLimited = ({ limitation }: GoodsRow) => limitation.v1 > 0;
export const isDaily = ({ limitation }: GoodsRow) => limitation.v1 === DAILY;

/** Why the goods cannot be bought yet, empty when they can. The shop's level is named before the player's. */
export function lockOf({ openRequire }: GoodsRow, shopLv: number, playerLv: number): string {
  const shop = openRequire.find(({ v1, v2 }) => v1 === SHOP_LEVEL && v2 > shopLv);
  if (shop) return `商店${shop.v2}级上架`;
  const player = openRequire.findLast(({ v1, v2 }) => v1 === PLAYER_LEVEL && v2 > playerLv);
  return player ? `玩家${player.v2}级上架` : '';
}

/** When the sale begins and ends, in seconds; nothing for goods without such times. */
export const saleOf = ({ timeLimit }: GoodsRow) => (timeLimit ? timeLimit.split(';').map(secondsOfText) : []);

/** It may have a fraction; totals are rounded up. */
export const unitPrice = ({ cost, vipDiscount }: GoodsRow) => Math.round(cost.v2 * vipDiscount * 1000) / 1000;

/** How many more may be bought in this day or week. */
export const leftOf = (goods: GoodsRow, bought: number) =>
  isLimited(goods) ? Math.max(0, goods.limitation.v2 - bought) : Number.POSITIVE_INFINITY;

/** The number of the day or week that a purchase counts for. */
export const periodOf = (goods: GoodsRow, now: number) => (isDaily(goods) ? dayOf(now) : weekOf(now));

import { dayOf, weekOf } from './day';

interface Pair {
  v1: number;
  v2: number;
}

export interface FamilyShopRow {
  id: number;
  itemId: number;
  /** 1 for goods that are sold for a time only. */
  tab: number;
  cost: Pair;
  /** {1 the shop building's or 2 the player's, level} */
  openRequire: Pair[];
  /** The share of the price that is asked. */
  vipDiscount: number;
  /** {0 no limit, 1 a day or 2 a week, how many} */
  limitation: Pair;
  /** Start and end as local times, joined by a semicolon. */
  timeLimit: string;
}

const TIME_LIMITED = 1;
const SHOP_LEVEL = 1;
const DAILY = 1;

export const isTimeLimited = ({ tab }: FamilyShopRow) => tab === TIME_LIMITED;
export const isDaily = ({ limitation }: FamilyShopRow) => limitation.v1 === DAILY;

/** In seconds; no numbers where the text cannot be read. */
export const windowOf = ({ timeLimit }: FamilyShopRow) =>
  timeLimit.split(';').map((side) => Date.parse(side) / 1000);

export function isOnSale(goods: FamilyShopRow, now: number): boolean {
  const [start, end] = windowOf(goods);
  return !isTimeLimited(goods) || (start <= now && now < end);
}

/** Why the goods cannot be bought yet, empty when they can. The shop's level is named before the player's. */
export function lockOf({ openRequire }: FamilyShopRow, shopLv: number, playerLv: number): string {
  const shop = openRequire.find(({ v1, v2 }) => v1 === SHOP_LEVEL && v2 > shopLv);
  if (shop) return `商店${shop.v2}级上架`;
  const player = openRequire.findLast(({ v1, v2 }) => v1 !== SHOP_LEVEL && v2 > playerLv);
  return player ? `玩家${player.v2}级上架` : '';
}

/** It may have a fraction; totals are rounded up. */
export const unitPrice = ({ cost, vipDiscount }: FamilyShopRow) =>
  Math.round(cost.v2 * vipDiscount * 1000) / 1000;

/** How many more may be bought in this day or week. */
export const leftOf = ({ limitation }: FamilyShopRow, bought: number) =>
  limitation.v1 === 0 ? Number.POSITIVE_INFINITY : Math.max(0, limitation.v2 - bought);

/** The number of the day or week that a purchase counts for. */
export const periodOf = (goods: FamilyShopRow, now: number) => (isDaily(goods) ? dayOf(now) : weekOf(now));

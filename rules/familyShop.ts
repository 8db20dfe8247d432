/*
 * Decides whether goods are on sale at a given time.
 */
import { type GoodsRow, saleOf } from './goods';

const TIME_LIMITED = 1;

export const isTimeLimited = ({ tab }: GoodsRow) => tab === TIME_LIMITED;

export function isOnSale(goods: GoodsRow, now: number): boolean {
  const [start, end] = saleOf(goods);
  // The end is exclusive; goods without a time limit skip the check.
  return !isTimeLimited(goods) || (start <= now && now < end);
}

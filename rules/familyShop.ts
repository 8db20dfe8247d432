import type { GoodsRow } from './goods';

const TIME_LIMITED = 1;

export const isTimeLimited = ({ tab }: GoodsRow) => tab === TIME_LIMITED;

/** In seconds; no numbers where the text cannot be read. */
export const windowOf = ({ timeLimit }: GoodsRow) =>
  timeLimit.split(';').map((side) => Date.parse(side) / 1000);

export function isOnSale(goods: GoodsRow, now: number): boolean {
  const [start, end] = windowOf(goods);
  return !isTimeLimited(goods) || (start <= now && now < end);
}

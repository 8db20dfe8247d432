import { DELIVER } from '#rules/task';
import type { Triple } from '../core/tables';
import type { Player, PlayerAction } from '../core/World';
import { count, type Item } from '../item';

/** Number of items received since a task began, by item id. */
export type Gains = Record<number, number>;

/**
 * Number of goods that count for a task. Goods to deliver count while they are in the bag. Goods to harvest count
 * when the player gets them, even if they are used later.
 */
function credited(player: Player, { v1: kind, v2: id }: Triple, gains: Gains): number {
  return kind === DELIVER ? count(player, id) : (gains[id] ?? 0);
}

export const goodsProgress = (player: Player, goods: readonly Triple[], gains: Gains) =>
  goods.map((wanted) => ({ itemId: wanted.v2, finish: credited(player, wanted, gains) }));

export const areGathered = (player: Player, goods: readonly Triple[], gains: Gains): boolean =>
  goods.every((wanted) => credited(player, wanted, gains) >= wanted.v3);

export const toHandOver = (goods: readonly Triple[]): Item[] =>
  goods.filter(({ v1 }) => v1 === DELIVER).map(({ v2, v3 }) => ({ id: v2, cnt: v3 }));

export const changesBag = ({ kind }: PlayerAction): boolean => kind === 'gain' || kind === 'spend';

/** Counts a change of the bag for a task. Returns whether the task's progress may have changed. */
export function countGoods(goods: readonly Triple[], gains: Gains, action: PlayerAction): boolean {
  const wanted = goods.find(({ v2 }) => v2 === action.target);
  if (!wanted) return false;
  if (wanted.v1 === DELIVER) return true;
  if (action.kind !== 'gain') return false;
  gains[action.target] = (gains[action.target] ?? 0) + action.count;
  return true;
}

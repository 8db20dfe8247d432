import { ITEM_USE } from '#rules/itemUse';
import { totalPrice } from '#rules/shop';
import { row } from '../core/tables';
import { isMaterial } from '../item';
import { rowsOf, type ScriptedPlayer } from './ScriptedPlayer';
import { acceptedTasks, CONDITION, isMilestone } from './tasks';

export const SHELF = { SEEDS: 1, WORKSHOPS: 2, DECORATIONS: 3 } as const;

/** Largest share of the warehouse that may be in use before a harvest. */
const FULLEST = 0.6;

/** Ids of the items that one tab of the plant shop offers at the player's level. */
export const shelf = (me: ScriptedPlayer, type: number): number[] =>
  rowsOf('shop')
    .filter((goods) => goods.type === type && goods.unlockConditions.every(({ v2 }) => v2 <= me.level))
    .map(({ itemId }) => itemId);

/** Buys `num` items, unless less than `kept` money would be left. Returns whether they were bought. */
export async function buy(me: ScriptedPlayer, id: number, num: number, kept = 0): Promise<boolean> {
  const [{ v1: currency, v2: price }] = rowsOf('shop').find(({ itemId }) => itemId === id)!.sell;
  if (price > 0 && me.count(currency) - totalPrice(price, num) < kept) return false;
  return Boolean(await me.attempt('shop_buy_item', { id, num }));
}

export async function buyDecorations(me: ScriptedPlayer): Promise<void> {
  if (!(await acceptedTasks(me, CONDITION.OWN_DECORATIONS)).some(isMilestone)) return;
  const { decs } = await me.ask('get_all_builds_info');
  for (const id of shelf(me, SHELF.DECORATIONS))
    if (!decs.some(({ buildId }) => buildId === id)) await buy(me, id, 1);
}

export async function openBoxes(me: ScriptedPlayer): Promise<void> {
  for (const [itemId, num] of me.bag)
    if (num > 0 && row('itemBag', itemId)?.event === ITEM_USE.GIFT_BOX)
      await me.ask('use_gift_bag_item', { itemId, num });
}

/**
 * Enlarges the warehouse if the player has the materials. Then sells half of the largest stock until there is room.
 */
export async function tidyWarehouse(me: ScriptedPlayer): Promise<void> {
  const { pkglvl, pkgSize } = await me.ask('get_user_info');
  const next = row('wareHouse', pkglvl + 1);
  const size = next && me.has(next.necessities) ? (await me.ask('mts_warehouse_capacity')).size : pkgSize;
  for (;;) {
    const stocks = [...me.bag].filter(([id]) => isMaterial(id)).sort((a, b) => b[1] - a[1]);
    if (stocks.reduce((sum, [, held]) => sum + held, 0) <= size * FULLEST) return;
    const [[itemId, held]] = stocks;
    await me.ask('user_sell_item', { itemId, itemCnt: Math.ceil(held / 2) });
  }
}

/*
 * Sells the items of the `shop` table for a currency item. Both handlers look up the goods by item
 * id and work out what is left today from the packs recorded in `shopping`, which a purchase then
 * raises. A purchase runs its own checks before it takes the price, so a player who is refused
 * there pays nothing.
 */
import { pb } from '#pb';
import { fallsShort, totalPrice, UNLOCK_KIND } from '#rules/shop';
import type { Row } from '#rules/tables';
import { levelOf } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { table } from './core/tables';
import { dailyData, type Player, type World } from './core/World';
import { count, give, take } from './item';
import { treeLevelOf } from './spirittree';

type Goods = Row<'shop'>;

const HOUSE = 2;

const shopping = dailyData('shop', () => ({
  /** Number of packs bought today, by item id. */
  bought: {} as Record<number, number>,
}));

function goodsOf(id: number): Goods {
  const goods = [...table('shop').values()].find(({ itemId }) => itemId === id);
  if (!goods) throw new GameError(REFUSED.NOT_SOLD);
  return goods;
}

function packsLeft(world: World, player: Player, { itemId, dayLimit }: Goods): number {
  // A `dayLimit` of 0 means no limit. Infinity passes the check in `shop_buy_item` for any number
  // of packs, and `shop_get_item_info` reports it as -1.
  if (dayLimit === 0) return Number.POSITIVE_INFINITY;
  return Math.max(0, dayLimit - (shopping(world, player).bought[itemId] ?? 0));
}

export default feature({
  handlers: {
    shop_get_item_info(world, player, { id }) {
      const left = packsLeft(world, player, goodsOf(id));
      return { remain: Number.isFinite(left) ? left : -1 };
    },
    shop_buy_item(world, player, { id, num }) {
      const goods = goodsOf(id);
      // The request counts items, but the daily limit counts packs. With a `unitNum` of 10, 30
      // items are 3 packs, while 25 items give 2.5 and are refused.
      const packs = num / (goods.unitNum || 1);
      const isSecondHouse = goods.type === HOUSE && (num > 1 || count(player, id) > 0);
      if (num === 0 || !Number.isInteger(packs) || isSecondHouse) throw new GameError(REFUSED.NOT_FOR_SALE);
      const unmet = goods.unlockConditions.find((each) =>
        fallsShort(each, levelOf(player), treeLevelOf(player)),
      );
      if (unmet)
        throw new GameError(unmet.v1 === UNLOCK_KIND.PLAYER ? REFUSED.PLAYER_TOO_LOW : REFUSED.TREE_TOO_LOW);
      if (packs > packsLeft(world, player, goods)) throw new GameError(REFUSED.NONE_LEFT);

      const [{ v1: currency, v2: price }] = goods.sell;
      // If this throws, the purchase is neither counted nor handed over.
      take(world, player, [{ id: currency, cnt: totalPrice(price, num) }]);
      const { bought } = shopping(world, player);
      bought[id] = (bought[id] ?? 0) + packs;
      give(world, player, [{ id, cnt: num }], true);
      world.emitAction(player, 'buy', id, num);
      return { addItems: [new pb.ItemInfo({ itemId: id, itemCnt: num })] };
    },
  },
});

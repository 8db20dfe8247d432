import { pb } from '#pb';
import { BaseBuild } from '#rules/family';
import { isOnSale } from '#rules/familyShop';
import { type GoodsRow, leftOf, lockOf, periodOf, unitPrice } from '#rules/goods';
import { totalPrice } from '#rules/shop';
import { levelOf } from './account';
import { countPurchase } from './commonShop';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { table, tableRows } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { levelOfBuilding, requireFamily } from './family/register';
import { give, take } from './item';

/**
 * The last period (a day or a week) in which the player bought an item, and the number bought then, by item id. Joining
 * another family does not reset it.
 */
const purchases = playerData('familyShop', () => ({
  counts: {} as Record<number, { period: number; count: number }>,
}));

/**
 * Returns the offer of the same item, for the same currency, in the shop on the family's map (table `CommonShopData`).
 * Purchases in this shop also count towards the limit of that offer.
 */
const sameItemInMapShop = ({ itemId, cost }: GoodsRow) =>
  tableRows('CommonShopData').find((goods) => goods.itemId === itemId && goods.cost.v1 === cost.v1);

const onSale = (world: World) =>
  [...table('familyShop').values()].filter((goods) => isOnSale(goods, world.clock.now));

function boughtOf(world: World, player: Player, goods: GoodsRow): number {
  const last = purchases(player).counts[goods.itemId];
  return last?.period === periodOf(goods, world.clock.now) ? last.count : 0;
}

/** The family's shop, which sells items for contribution points. */
export default feature({
  handlers: {
    get_family_shop_limit_items: (world, player) => ({
      limitList: onSale(world)
        .map((goods) => new pb.fmlShopLimit({ itemId: goods.itemId, buyCnt: boughtOf(world, player, goods) }))
        .filter(({ buyCnt }) => buyCnt > 0),
    }),
    family_shop_buy_item(world, player, { itemId, num }) {
      const shopLv = levelOfBuilding(requireFamily(world, player), BaseBuild.SHOP);
      const goods = onSale(world).find((each) => each.itemId === itemId);
      if (!goods || num < 1) throw new GameError(REFUSED.NO_SUCH_ITEM);
      const lock = lockOf(goods, shopLv, levelOf(player));
      if (lock) throw new GameError(REFUSED.AS_TOLD, lock);
      const bought = boughtOf(world, player, goods);
      if (num > leftOf(goods, bought)) throw new GameError(REFUSED.AS_TOLD, '商品已售罄~');
      const alike = sameItemInMapShop(goods);
      if (alike) countPurchase(world, player, alike, num);
      const item = { id: itemId, cnt: num };
      take(world, player, [{ id: goods.cost.v1, cnt: totalPrice(unitPrice(goods), num) }]);
      give(world, player, [item]);
      purchases(player).counts[itemId] = { period: periodOf(goods, world.clock.now), count: bought + num };
      return { flag: 0, buyItems: [new pb.Item(item)] };
    },
  },
});

import { pb } from '#pb';
import { type CommonGoodsRow, isInSale, isOwned, priceOf } from '#rules/commonShop';
import { BaseBuild } from '#rules/family';
import { isLimited, leftOf, lockOf, periodOf } from '#rules/goods';
import { isForSex } from '#rules/sex';
import { levelOf, profile } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { familyOf, levelOfBuilding } from './family/register';
import { petCard } from './flowerPet';
import { give, owns, take } from './item';

/** The last period (a day or a week) in which the player bought an item, and the number bought then, by table row. */
const purchases = playerData('commonShop', () => ({
  counts: {} as Record<number, { period: number; count: number }>,
}));

function boughtOf(world: World, player: Player, goods: CommonGoodsRow): number {
  const last = purchases(player).counts[goods.id];
  return last?.period === periodOf(goods, world.clock.now) ? last.count : 0;
}

/** Counts a purchase. Throws if it exceeds the limit for this day or week. */
export function countPurchase(world: World, player: Player, goods: CommonGoodsRow, num: number): void {
  const bought = boughtOf(world, player, goods);
  if (num > leftOf(goods, bought)) throw new GameError(REFUSED.AS_TOLD, '商品已售罄~');
  if (isLimited(goods))
    purchases(player).counts[goods.id] = { period: periodOf(goods, world.clock.now), count: bought + num };
}

const isListed = ({ tab }: CommonGoodsRow) =>
  [...table('commonShopID').values()].some(({ tabArr }) => tabArr.includes(tab));

/** Returns the row of an item for sale. Throws if the player cannot buy any of it now. */
function offered(world: World, player: Player, id: number): CommonGoodsRow {
  const goods = row('CommonShopData', id);
  if (
    !goods ||
    !isListed(goods) ||
    !isForSex(goods, profile(player).sex) ||
    !isInSale(goods, world.clock.now)
  )
    throw new GameError(REFUSED.NOT_SOLD);
  const family = familyOf(world, player);
  const lock = lockOf(goods, family ? levelOfBuilding(family, BaseBuild.SHOP) : 0, levelOf(player));
  if (lock) throw new GameError(REFUSED.AS_TOLD, lock);
  if (petCard(world, player) < goods.privilege) throw new GameError(REFUSED.AS_TOLD, '当前Mossel等级不足');
  const holds = (itemId: number) => owns(player, itemId);
  if (isOwned(goods.itemId, row('itemBag', goods.itemId), { holds, hasSuit: holds }))
    throw new GameError(REFUSED.AS_TOLD, '已经拥有啦~');
  return goods;
}

/** The shops whose items are listed in the table `CommonShopData`. */
export default feature({
  handlers: {
    get_common_shop_limit_items: (world, player, { tabs }) => ({
      limitList: [...table('CommonShopData').values()]
        .filter(({ tab }) => tabs.includes(tab))
        .map((goods) => new pb.commonShop({ id: goods.id, buyCnt: boughtOf(world, player, goods) }))
        .filter(({ buyCnt }) => buyCnt > 0),
    }),
    common_shop_buy_item(world, player, { id, num }) {
      const goods = offered(world, player, id);
      if (!Number.isInteger(num) || num < 1) throw new GameError(REFUSED.NOT_FOR_SALE);
      countPurchase(world, player, goods, num);
      const item = { id: goods.itemId, cnt: num };
      take(world, player, [{ id: goods.cost.v1, cnt: priceOf(goods) * num }]);
      give(world, player, [item]);
      world.emitAction(player, 'buy', goods.itemId, num);
      return { flag: 0, id, buyItems: [new pb.Item(item)] };
    },
  },
});

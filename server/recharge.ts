import { pb } from '#pb';
import { CARDS, nextCard, productOfCard } from '#rules/flowerPet';
import { VIP_EXPERIENCE } from '#rules/item';
import type { Row } from '#rules/tables';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { givePetCard, petCard } from './flowerPet';
import { give, toItems } from './item';
import { rewardsOf } from './offers/rewards';

type Product = Row<'rechargeShopOffical'>;

/** The pet card that a product brings, if any. */
const cardOf = (productId: number) => CARDS.find((card) => productOfCard(card) === productId);

const purchases = playerData('purchases', () => ({
  /**
   * How often each product was paid and delivered. `isExchanged`: the last delivery replaced items that the player
   * owned.
   */
  products: {} as Record<number, { paid: number; delivered: number; isExchanged?: boolean }>,
}));

function purchaseOf(player: Player, productId: number) {
  const { products } = purchases(player);
  products[productId] ??= { paid: 0, delivered: 0 };
  return products[productId];
}

export const timesBought = (player: Player, productId: number): number =>
  purchases(player).products[productId]?.delivered ?? 0;

/** Returns the product, or throws if the player cannot buy it now. */
export function checkOffer(world: World, player: Player, productID: number): Product {
  const product = row('rechargeShopOffical', productID);
  if (!product) throw new GameError(REFUSED.NOT_SOLD);
  if (product.limit > 0 && purchaseOf(player, productID).delivered >= product.limit)
    throw new GameError(REFUSED.NONE_LEFT);
  const card = cardOf(productID);
  if (card && card !== nextCard(petCard(world, player))) throw new GameError(REFUSED.NOT_FOR_SALE);
  return product;
}

/** Gives the player a product that has been paid for. */
export function deliver(world: World, player: Player, productID: number): void {
  const product = row('rechargeShopOffical', productID)!;
  const purchase = purchaseOf(player, productID);
  const items = give(world, player, rewardsOf(player, product));
  const isExchanged = items.some((item) => item.isExchanged);
  purchase.isExchanged = isExchanged;
  const extItms = purchase.delivered === 0 ? give(world, player, toItems(product.extra)) : [];
  purchase.delivered++;
  const experience = { id: VIP_EXPERIENCE, cnt: product.cost };
  give(world, player, [experience]);
  const card = cardOf(productID);
  if (card) givePetCard(world, player, card);
  world.emitAction(player, 'pay', productID, product.cost);
  world.push(player, new pb.sc_pay_finish_notify({ productID, items, extItms, isExchanged }));
}

/** Products that are sold for money. */
export default feature({
  handlers: {
    get_user_product_info: (_world, player) => ({
      infos: Object.entries(purchases(player).products).map(
        ([id, { paid, delivered, isExchanged }]) =>
          new pb.productInfo({ productID: Number(id), payCount: paid, finishCount: delivered, isExchanged }),
      ),
    }),
    /** Lets developers buy without paying. All other players pay at the cash desk. */
    online_test_pay(world, player, { productID }) {
      if (!world.isInternal) throw new GameError(REFUSED.NOT_FOR_SALE);
      checkOffer(world, player, productID);
      deliver(world, player, productID);
      return {};
    },
    add_product_pay_times(_world, player, { productID }) {
      if (row('rechargeShopOffical', productID)) purchaseOf(player, productID).paid++;
      return {};
    },
    /** Does nothing, because products are delivered as soon as they are paid. */
    active_user_unfinish_order: () => ({}),
  },
});

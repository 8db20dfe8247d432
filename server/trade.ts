import { FAIRY_BEANS, LEAVES } from '#rules/item';
import { materialProceeds } from '#rules/warehouse';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row } from './core/tables';
import type { Player } from './core/World';
import { give, isMaterial, take } from './item';
import { scienceEffect } from './scienceTree/levels';

const CANNOT_BE_SOLD = 1201004;

/** Price in the currency `LEAVES`, or 0 if the item cannot be bought. Only materials can be bought. */
const priceOf = (id: number) => row('materialBag', id)?.buy ?? 0;
const worthOf = (id: number) => (row('materialBag', id) ?? row('itemBag', id))?.sell ?? 0;

/** Fairy beans that the player gets for a sale. The science tree raises the price of materials only. */
function proceeds(player: Player, id: number, worth: number): number {
  return isMaterial(id) ? materialProceeds(id, worth, (effect) => scienceEffect(player, effect)) : worth;
}

/** Buying and selling items at the prices in their tables. */
export default feature({
  handlers: {
    user_buy_item(world, player, { itemId, itemCnt }) {
      const price = priceOf(itemId);
      if (price === 0 || itemCnt === 0) throw new GameError(REFUSED.NOT_FOR_SALE);
      take(world, player, [{ id: LEAVES, cnt: price * itemCnt }]);
      give(world, player, [{ id: itemId, cnt: itemCnt }]);
      return {};
    },
    user_sell_item(world, player, { itemId, itemCnt }) {
      const price = worthOf(itemId);
      if (price === 0 || itemCnt === 0) throw new GameError(CANNOT_BE_SOLD);
      take(world, player, [{ id: itemId, cnt: itemCnt }]);
      const paid = proceeds(player, itemId, price * itemCnt);
      give(world, player, [{ id: FAIRY_BEANS, cnt: paid }]);
      return { itemId: FAIRY_BEANS, itemCnt: paid };
    },
  },
});

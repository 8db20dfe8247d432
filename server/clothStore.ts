import {
  type ClothStoreRow,
  finalPrice,
  isOnSale,
  meetsRequirements,
  OFFER,
  sidesOf,
} from '#rules/clothStore';
import { textOfSeconds } from '#rules/eventWindow';
import { KIND, kindOf } from '#rules/item';
import { isForSex } from '#rules/sex';
import { levelOf, profile, vipLevelOf } from './account';
import { feature } from './core/feature';
import { serveTable } from './core/files';
import { GameError } from './core/GameError';
import { row, table } from './core/tables';
import type { Player, World } from './core/World';
import { fortnightOf } from './eventWindow';
import { count, give, take, toItems } from './item';
import { findRole, leadOf } from './role';

const BAD_ORDER = 1200014;
const PIECE_REFUSALS = { unknown: 1200023, notOnSale: 1200024, owned: 1200025, locked: 1200027 };
const SUIT_REFUSALS = { unknown: 1200028, notOnSale: 1200030, owned: 1200029, locked: 1200031 };

/**
 * Replaces the dates of limited sales and discounts with those of the current fortnight, so that they always run. If a
 * sale's end is before its start, the sale is closed, and its dates are kept.
 */
function withCurrentDates(world: World, offer: ClothStoreRow): ClothStoreRow {
  const { start, end } = fortnightOf(world);
  const moved = (window: string) => {
    const [opens, closes] = sidesOf(window);
    return opens < closes ? [start, end].map(textOfSeconds).join(';') : window;
  };
  return { ...offer, timeLimit: moved(offer.timeLimit), dicountTime: moved(offer.dicountTime) };
}

serveTable('clothStore', (world) =>
  [...table('clothStore').values()].map((offer) => withCurrentDates(world, offer)),
);

function isUnlocked(player: Player, offer: ClothStoreRow): boolean {
  const { clothId, type } = offer;
  if (type === OFFER.PRAYER) {
    const suitId = kindOf(clothId) === KIND.SUIT ? clothId : row('itemCloth', clothId)!.suitId;
    if (!leadOf(player).allPray.some((form) => row('godprayBase', form)!.suitId === suitId)) return false;
  }
  return meetsRequirements(offer, levelOf(player), (id) => Boolean(findRole(player, id)));
}

/** Returns the store's row for an item or a suit. Throws if the player cannot buy it now. */
function offerOf(world: World, player: Player, id: number, asSuit: boolean): ClothStoreRow {
  const refusals = asSuit ? SUIT_REFUSALS : PIECE_REFUSALS;
  const offer = row('clothStore', id);
  const fits = offer && isForSex(offer, profile(player).sex) && (kindOf(id) === KIND.SUIT) === asSuit;
  if (!fits) throw new GameError(refusals.unknown);
  if (!isOnSale(withCurrentDates(world, offer), world.clock.now)) throw new GameError(refusals.notOnSale);
  if (count(player, id) > 0) throw new GameError(refusals.owned);
  if (!isUnlocked(player, offer)) throw new GameError(refusals.locked);
  return offer;
}

function sell(world: World, player: Player, offers: ClothStoreRow[]): void {
  const prices = offers.flatMap((offer) => finalPrice(offer, vipLevelOf(player) > 0));
  take(world, player, toItems(prices));
  for (const { clothId } of offers) world.emitAction(player, 'buy', clothId);
  give(
    world,
    player,
    offers.map(({ clothId }) => ({ id: clothId, cnt: 1 })),
  );
}

/**
 * The clothes store, which sells single pieces and whole suits. A suit costs the same even if the player owns some of
 * its pieces.
 */
export default feature({
  handlers: {
    buy_clothes(world, player, { clothesid }) {
      if (clothesid.length === 0 || new Set(clothesid).size < clothesid.length)
        throw new GameError(BAD_ORDER);
      const offers = clothesid.map((id) => offerOf(world, player, id, false));
      sell(world, player, offers);
      return {};
    },

    buy_suit(world, player, { suitId }) {
      sell(world, player, [offerOf(world, player, suitId, true)]);
      return {};
    },
  },
});

import { pb } from '#pb';
import { update } from '#proto/fields';
import { dayOf } from '#rules/day';
import type { Row } from '#rules/tables';
import { feature } from './core/feature';
import { row, table } from './core/tables';
import { type Player, playerData, type World } from './core/World';

type OfferRow = Row<'rechargeLimit'>;

const offers = playerData('smallOffers', () => ({
  /**
   * State of each offer, by offer id. `times` is how often the offer has appeared on the day `day`. `since` is the time
   * at which it appeared, or 0 while it is hidden.
   */
  shown: {} as Record<number, { day: number; times: number; since: number }>,
}));

function offerOf(world: World, player: Player, { id, limitTime }: OfferRow) {
  const { shown } = offers(player);
  shown[id] ??= { day: 0, times: 0, since: 0 };
  const offer = shown[id];
  const today = dayOf(world.clock.now);
  if (offer.day !== today) update(offer, { day: today, times: 0 });
  if (world.clock.now >= world.clock.zeroIfFuture(offer.since) + limitTime * 60) offer.since = 0;
  return offer;
}

/** Small packs for money, offered for a short time when the player runs out of something. */
export default feature({
  handlers: {
    get_little_pay_limit: (world, player) => ({
      limits: [...table('rechargeLimit').values()].map((offer) => {
        const { since, times } = offerOf(world, player, offer);
        return new pb.littlePayLimit({ limitID: offer.id, timeStamp: since, happenTimes: times });
      }),
    }),
    happen_little_pay_limit(world, player, { limitID }) {
      const known = row('rechargeLimit', limitID);
      const offer = known && offerOf(world, player, known);
      if (offer && offer.since === 0 && offer.times < known.ejectLimit.v2) {
        offer.since = world.clock.now;
        offer.times++;
      }
      return {};
    },
  },
  start(world) {
    world.onPlayerAction(({ player, kind, target }) => {
      if (kind !== 'pay') return;
      const bought = [...table('rechargeLimit').values()].find(({ shopId }) => shopId === target);
      if (bought) offerOf(world, player, bought).since = 0;
    });
  },
});

import { describePlayer } from './account';
import { feature } from './core/feature';
import { type Player, playerData, type World } from './core/World';
import { count } from './item';

const PET_EXPERIENCE = 9900016;

const pet = playerData('flowerPet', () => ({
  /** 0 for none, 1 month, 2 season, 3 year */
  card: 0,
  /** Seconds. */
  cardEnds: 0,
  follows: 1,
  /** A bit for each card that was ever bought. */
  bought: 0,
}));

/** The pet card that a player holds now. */
export function petCard(world: World, player: Player): number {
  return pet(player).cardEnds > world.clock.now ? pet(player).card : 0;
}

describePlayer((world, player) => ({
  babyVipType: petCard(world, player),
  babyVipTime: pet(player).cardEnds,
  babyFollow: pet(player).follows,
  babyFreeExp: count(player, PET_EXPERIENCE),
}));

export default feature({
  handlers: {
    get_flower_baby_buy_history: (_world, player) => ({ history: pet(player).bought }),
  },
});

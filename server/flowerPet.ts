import { pb } from '#pb';
import { update } from '#proto/fields';
import { DAY, dayOf } from '#rules/day';
import { CARD_DAYS, CHEST_WAITS, COOKIE, PetOccasion, petForm, petLevel } from '#rules/flowerPet';
import { PET_EXPERIENCE } from '#rules/item';
import { describePlayer } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { count, give, type Item, take, toItems } from './item';
import { showChanges } from './map';
import { pushRedPoint, redPoint } from './redPoint';

const { FEED, TOUCH, GIVE_COOKIE, DAILY_CHEST } = PetOccasion;

const pet = playerData('flowerPet', () => ({
  /** The pet card bought last: 0 for none, 1 for a month, 2 for a season, 3 for a year. */
  card: 0,
  /** When the card expires, in Unix seconds. */
  cardEnds: 0,
  follows: 1,
  /** All cards that the player has ever bought, as one bit for each. */
  bought: 0,
  fedAt: 0,
  strokedAt: 0,
  /** Day number on which the player last opened the daily chest. */
  chestDay: 0,
}));

/** Returns the player's pet card, or 0 if there is none or it has expired. */
export function petCard(world: World, player: Player): number {
  return pet(player).cardEnds > world.clock.now ? pet(player).card : 0;
}

/** Returns the value of a privilege that comes with the player's pet card, or 0. */
export function privilegeOfCard(world: World, player: Player, kind: number): number {
  const { privilege = [] } = row('babyPay', petCard(world, player)) ?? {};
  return privilege.find(({ v1 }) => v1 === kind)?.v2 ?? 0;
}

/** Gives the player a pet card. If one is still valid, the new time is added to it. */
export function givePetCard(world: World, player: Player, card: number): void {
  const kept = pet(player);
  const before = petCard(world, player);
  kept.card = card;
  kept.cardEnds = Math.max(kept.cardEnds, world.clock.now) + CARD_DAYS[card] * DAY;
  kept.bought |= 1 << (card - 1);
  if (card !== before) resetForNewForm(world, player);
  endCardInTime(world, player);
  world.push(player, new pb.sc_buy_flower_baby({ babyVipType: card, babyVipTime: kept.cardEnds }));
}

function endCardInTime(world: World, player: Player): void {
  const { cardEnds } = pet(player);
  if (cardEnds <= world.clock.now) return;
  const tell = () => {
    if (petCard(world, player) !== 0) return;
    world.push(player, new pb.sc_flower_baby_expired_notify());
    showChanges(world, player);
    world.emitAction(player, 'lose pet card');
  };
  world.clock.after(cardEnds - world.clock.now, tell, `pet card of ${player.uid}`);
}

/** Resets the pet's waiting times and daily chest, because the pet has changed its form. */
function resetForNewForm(world: World, player: Player): void {
  update(pet(player), { fedAt: 0, strokedAt: 0, chestDay: 0 });
  pushRedPoint(world, player, CHEST_WAITS);
  showChanges(world, player);
}

const levelRows = () => [...table('babyFree').values()];
const levelAt = (exp: number) => petLevel(levelRows(), exp);
const levelOf = (player: Player) => levelAt(count(player, PET_EXPERIENCE));

/** Gives the player a random reward from the pet. `occasion` is the kind of interaction. */
function giveReward(world: World, player: Player, occasion: number): Item[] {
  const form = petForm(petCard(world, player), levelOf(player));
  const { reward } = [...table('babyReward').values()].find(
    ({ babyType, content }) => babyType === form && content === occasion,
  )!;
  return give(world, player, toItems(reward.filter(({ v3: chance }) => Math.random() * 100 < chance)));
}

const hasChest = (world: World, player: Player) => pet(player).chestDay !== dayOf(world.clock.now);

redPoint(CHEST_WAITS, hasChest);
describePlayer((world, player) => ({
  babyVipType: petCard(world, player),
  babyVipTime: pet(player).cardEnds,
  babyFollow: pet(player).follows,
  babyFreeExp: count(player, PET_EXPERIENCE),
}));

export default feature({
  handlers: {
    get_flower_baby_interactive_time: (world, player) => ({
      feedTime: world.clock.zeroIfFuture(pet(player).fedAt),
      dautTime: world.clock.zeroIfFuture(pet(player).strokedAt),
    }),
    flower_baby_interaction(world, player, { type }) {
      const kept = pet(player);
      const time = world.clock.now;
      const level = row('babyFree', levelOf(player))!;
      const { eatCd, strokeCd } = row('babyPay', petCard(world, player)) ?? level;
      if (type === FEED) {
        if (time - world.clock.zeroIfFuture(kept.fedAt) < eatCd * 60)
          throw new GameError(REFUSED.AS_TOLD, '喂食CD中~');
      } else if (type === TOUCH) {
        if (time - world.clock.zeroIfFuture(kept.strokedAt) < strokeCd * 60)
          throw new GameError(REFUSED.AS_TOLD, '抚摸CD中~');
      } else if (type === GIVE_COOKIE) take(world, player, [{ id: COOKIE, cnt: 1 }]);
      else throw new GameError(REFUSED.UNKNOWN);

      const itemInfo = giveReward(world, player, type);
      const gained = { [FEED]: level.eatExp, [TOUCH]: level.strokeExp, [GIVE_COOKIE]: level.cookieExp };
      give(world, player, [{ id: PET_EXPERIENCE, cnt: gained[type] }]);
      // Sets the times only now, because the experience above may bring a new level, which resets both times.
      if (type === FEED) kept.fedAt = time;
      if (type === TOUCH) kept.strokedAt = time;
      return { time, itemInfo };
    },
    set_flower_baby_follow(world, player, { flag }) {
      pet(player).follows = flag === 1 ? 1 : 0;
      showChanges(world, player);
      return {};
    },
    get_flower_baby_reward_status: (world, player) => ({ flag: hasChest(world, player) ? 0 : 1 }),
    get_flower_baby_reward(world, player) {
      if (!hasChest(world, player)) throw new GameError(REFUSED.AS_TOLD, '奖励已领取了哦~');
      pet(player).chestDay = dayOf(world.clock.now);
      return { rewardInfo: giveReward(world, player, DAILY_CHEST) };
    },
    get_flower_baby_buy_history: (_world, player) => ({ history: pet(player).bought }),
  },
  start(world) {
    for (const player of world.players.values()) endCardInTime(world, player);
    world.onPlayerAction(({ player, kind, target, count: gained }) => {
      if (kind !== 'gain' || target !== PET_EXPERIENCE) return;
      const exp = count(player, PET_EXPERIENCE);
      if (levelAt(exp) > levelAt(exp - gained)) resetForNewForm(world, player);
    });
  },
});

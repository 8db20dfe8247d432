import { pb } from '#pb';
import { update } from '#proto/fields';
import { ACTIVITY, FRUITS, PICK, placeOverFruit } from '#rules/familyActivity';
import { anyOf } from '#rules/random';
import { feature } from './core/feature';
import { type Pair, row, table } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { type Family, mapOfFamily, membersOf, requireFamily } from './family/register';
import { isSimulatedMember } from './family/simulatedFamilies';
import { Activity, type ScheduledStep, type Session, tellMap } from './familyActivity/Activity';
import { announce, giveByChance, giveByGardenLevel, NOTICE } from './familyActivity/rewards';
import { familySettings, type Round, range } from './familyActivity/timetable';
import { count, give, type Item, take, toItems } from './item';
import { enterMap, leaveMap, mapOf, moveOnMap, playersOn } from './map';

interface Fruit {
  posId: number;
  x: number;
  y: number;
}

interface Garden extends Session {
  fruits: Fruit[];
  /** Item ids of the fruits that each player has picked, by player id. */
  baskets: Record<number, number[]>;
  /** Ids of the simulated players who pick fruits. */
  folk: number[];
  /** Ids of the simulated players who came to the map only for this round, and leave it afterwards. */
  guests: number[];
  /** The simulated player who is walking to a fruit now, if any. */
  errand?: { uid: number; posId: number };
}

/**
 * The fruits that a player has picked in the round that began at `startTime`. `gainedAt` is when the player last got a
 * small reward. Stored with the player, so that joining another family does not reset these values.
 */
const baskets = playerData('fruitBasket', () => ({ startTime: 0, fruits: [] as number[], gainedAt: 0 }));

const MOST_SIMULATED = 3;
/**
 * Interval in seconds at which simulated players pick fruits. It is long, so that enough fruits remain for real
 * players.
 */
const PICKING_PACE = 20;
const WALKING_TIME = 3;
const ENTRY = { x: 1120, y: 1440, step: 160 };

const itemAt = (posId: number) => row('familyPick', posId)!.itemId;

const toPickItems = (fruits: readonly Fruit[]) =>
  fruits.map(({ posId, x, y }) => new pb.PickItem({ posId, pos: new pb.Point({ x, y }) }));

const stockOf = ({ fruits }: Garden) => ({ pickItems: toPickItems(fruits), canPick: fruits.length });

function termsOf(itemId: number): { most: number; award: Pair } {
  const grade = (['primary', 'advanced', 'special'] as const)[FRUITS.indexOf(itemId)];
  return { most: familySettings()[`${grade}Pick`], award: familySettings()[`${grade}Award`] };
}

/** Takes all fruits from a player. They have no use after their round. */
function emptyBasket(world: World, player: Player): void {
  take(
    world,
    player,
    FRUITS.map((id) => ({ id, cnt: count(player, id) })),
  );
}

/** Returns what the player has picked in this round. The first call in a round empties the basket. */
function basketFor(world: World, player: Player, { round: { startTime } }: Garden) {
  const basket = baskets(player);
  if (basket.startTime !== startTime) {
    emptyBasket(world, player);
    update(basket, { startTime, fruits: [] });
  }
  return basket;
}

function hasRoomFor(world: World, garden: Garden, player: Player, posId: number): boolean {
  const itemId = itemAt(posId);
  const { fruits } = basketFor(world, player, garden);
  return fruits.filter((id) => id === itemId).length < termsOf(itemId).most;
}

/**
 * Picks a fruit for a player. The distance is not checked, since clients send their position only at the end of a walk.
 * Until then the others would see the player far from the fruit, so the server moves the player to it.
 */
function pick(world: World, family: Family, garden: Garden, player: Player, posId: number): number {
  const fruit = garden.fruits.find((each) => each.posId === posId);
  if (!fruit) return PICK.TAKEN;
  if (!hasRoomFor(world, garden, player, posId)) return PICK.ENOUGH;
  moveOnMap(world, player, placeOverFruit(fruit));
  garden.fruits = garden.fruits.filter((each) => each !== fruit);
  garden.baskets[player.uid] = [...(garden.baskets[player.uid] ?? []), itemAt(posId)];
  basketFor(world, player, garden).fruits.push(itemAt(posId));
  give(world, player, [{ id: itemAt(posId), cnt: 1 }]);
  giveByChance(world, family, player, familySettings().pickProb, NOTICE.PICKING_FIND);
  tellMap(world, family, new pb.sc_notify_family_map_items({ pickItems: toPickItems([fruit]) }));
  if (garden.fruits.length === 0) picking.finish(world, family, garden);
  return PICK.DONE;
}

function openRound(world: World, family: Family, session: Session): Garden {
  const fruits = [...table('familyPick').values()].map(({ id, position }) => {
    const { v1: x, v2: y } = anyOf(position)!;
    return { posId: id, x, y };
  });
  const folk = membersOf(world, family).filter(isSimulatedMember).slice(0, MOST_SIMULATED);
  const guests = folk.filter((member) => mapOf(world, member) !== mapOfFamily(family));
  for (const [index, guest] of guests.entries())
    enterMap(world, guest, mapOfFamily(family), { x: ENTRY.x + index * ENTRY.step, y: ENTRY.y });
  const idsOf = (players: Player[]) => players.map(({ uid }) => uid);
  const garden = { ...session, fruits, baskets: {}, folk: idsOf(folk), guests: idsOf(guests) };
  for (const player of playersOn(world, mapOfFamily(family))) basketFor(world, player, garden);
  tellMap(world, family, new pb.sc_notify_family_map_pick_item_begin(stockOf(garden)));
  return garden;
}

function sendPicker(world: World, family: Family, garden: Garden): void {
  const uid = anyOf(garden.folk.filter((each) => each in family.members));
  if (!uid) return;
  const picker = world.player(uid);
  const fruit = anyOf(garden.fruits.filter(({ posId }) => hasRoomFor(world, garden, picker, posId)));
  if (!fruit) return;
  garden.errand = { uid, posId: fruit.posId };
  moveOnMap(world, picker, placeOverFruit(fruit));
}

function pickAtTarget(world: World, family: Family, garden: Garden): void {
  const { errand } = garden;
  delete garden.errand;
  if (errand) pick(world, family, garden, world.player(errand.uid), errand.posId);
}

function pickerSteps({ startTime, endTime }: Round): ScheduledStep<Garden>[] {
  return range(Math.floor((endTime - startTime) / PICKING_PACE)).flatMap((index): ScheduledStep<Garden>[] => {
    const second = startTime + (index + 0.5) * PICKING_PACE;
    return [
      [second, sendPicker],
      [second + WALKING_TIME, pickAtTarget],
    ];
  });
}

function awardsFor(basket: readonly number[]): Item[] {
  const sums = new Map<number, number>();
  for (const { v1, v2 } of basket.map((itemId) => termsOf(itemId).award))
    sums.set(v1, (sums.get(v1) ?? 0) + v2);
  return [...sums].map(([id, cnt]) => ({ id, cnt }));
}

function settle(world: World, family: Family, garden: Garden, next?: Round): Record<number, Item[]> {
  for (const uid of garden.guests) leaveMap(world, world.player(uid));
  for (const uid of Object.keys(garden.baskets)) emptyBasket(world, world.player(Number(uid)));
  // Both notices say that another round follows, so they are not posted after the last round.
  if (next && next.count > garden.round.count)
    announce(world, family, garden.fruits.length === 0 ? NOTICE.ALL_PICKED : NOTICE.FRUITS_BURIED);
  return Object.fromEntries(
    Object.entries(garden.baskets).map(([uid, basket]) => [
      uid,
      giveByGardenLevel(world, family, world.player(Number(uid)), awardsFor(basket)),
    ]),
  );
}

export const picking: Activity<Garden> = new Activity(ACTIVITY.PICKING, 'familyPickings', {
  secondsAhead: 0,
  prepare: openRound,
  steps: pickerSteps,
  settle,
});

/** Returns the current round if the player is on the family's map. */
function currentRound(world: World, player: Player): Garden | undefined {
  const family = requireFamily(world, player);
  return mapOf(world, player) === mapOfFamily(family) ? picking.openIfDue(world, family) : undefined;
}

/** The family activity in which members pick fruits on the family's map. */
export default feature({
  handlers: {
    family_pick_items_info(world, player) {
      const garden = currentRound(world, player);
      if (!garden) return { flag: 0 };
      basketFor(world, player, garden);
      return { flag: 1, ...stockOf(garden) };
    },
    family_map_pick_item(world, player, { posId }) {
      const garden = currentRound(world, player);
      return {
        posId,
        isOver: garden ? pick(world, requireFamily(world, player), garden, player, posId) : PICK.OVER,
      };
    },
    get_family_pick_items_gain(world, player) {
      const { pickGain, pickGainTime } = familySettings();
      const garden = currentRound(world, player);
      const { now } = world.clock;
      if (!garden || now - world.clock.zeroIfFuture(baskets(player).gainedAt) < pickGainTime) return {};
      baskets(player).gainedAt = now;
      return { items: giveByGardenLevel(world, requireFamily(world, player), player, toItems([pickGain])) };
    },
  },
  start: (world) => picking.start(world),
});

import { DAY, dayOf } from '#rules/day';
import { BaseBuild, FamilyAuthority } from '#rules/family';
import { type World, worldData } from '../core/World';
import { contribute, mayUnlock, strengthen, termsOf, unlock } from '../familyBuilds';
import { isSimulated, simulatedIds } from './folk';
import { chiefOf, type Family, families, familyOf, levelOfBuilding, mayIn, startOfLevel } from './register';

/** What each of the folk donates a day: as much as a player may. */
const GEAR = 3;
const TIMES = 3;
/** Days that are made up for when the world has stood still; in longer ones nothing happened. */
const MOST_DAYS = 7;
/** Within so many days the families of a world in which nobody has worked yet reach their next level. */
const DAYS_TO_NEXT_LEVEL = 5;

const { TREE, GARDEN, SHOP, TAILOR } = BaseBuild;
const BUILT_IN_ORDER = [SHOP, GARDEN, TAILOR];

/** `until` is the second up to which the folk have done their work, 0 before they ever have. */
const diary = worldData('familyWork', () => ({ until: 0 }));

/** The tree comes near its next level, so that whoever joins has something to build soon. */
function hasten(family: Family): void {
  const folk = Object.keys(family.members).filter((uid) => isSimulated({ uid: Number(uid) }));
  const days = 1 + (Number(family.id) % DAYS_TO_NEXT_LEVEL);
  const [, { v2: experience }] = termsOf(GEAR);
  const next = startOfLevel(TREE, levelOfBuilding(family, TREE) + 1);
  const tree = family.buildings[TREE];
  tree.donate = Math.max(tree.donate, next - days * folk.length * TIMES * experience);
}

/** In a world of earlier days the families stood still, and had their activities without a garden. */
export function takeUpWork(world: World): void {
  if (diary(world).until > 0) return;
  for (const family of families(world).values()) {
    if (isSimulated({ uid: chiefOf(family) })) hasten(family);
    else if (levelOfBuilding(family, GARDEN) === 0)
      strengthen(world, family, GARDEN, startOfLevel(GARDEN, 1) - family.buildings[GARDEN].donate);
  }
  diary(world).until = world.clock.now - DAY;
}

/** What has no level yet comes first, one after the other; then all get their share in turn. */
function choose(family: Family, turn: number): number {
  const open = BUILT_IN_ORDER.filter((buildId) => family.buildings[buildId].open);
  const all = [TREE, ...open];
  return open.find((buildId) => levelOfBuilding(family, buildId) === 0) ?? all[turn % all.length];
}

/** Once a day each looks after the family: whoever may unlocks what the tree allows, and all donate. */
function lookAfterFamily(world: World, uid: number, at: number): void {
  const player = world.players.get(uid);
  const family = player && familyOf(world, player);
  if (!family || family.members[uid].donations.day === dayOf(at)) return;
  const member = family.members[uid];
  if (mayIn(family, player, FamilyAuthority.UNLOCK))
    for (const buildId of BUILT_IN_ORDER)
      if (mayUnlock(family, buildId)) unlock(world, family, player, buildId, at);
  contribute(world, family, player, choose(family, uid + dayOf(at)), { gear: GEAR, times: TIMES, at });
  member.seen = at;
}

/** When one of them comes between two seconds: always at the same time of the day, each at another. */
function comings(uid: number, after: number, until: number): { uid: number; at: number }[] {
  const time = ((uid * 521) % 1440) * 60;
  const days = Math.floor((until - time) / DAY) - Math.floor((after - time) / DAY);
  const last = Math.floor((until - time) / DAY) * DAY + time;
  return Array.from({ length: days }, (_, index) => ({ uid, at: last - index * DAY }));
}

/**
 * Does what has fallen due. The folk are as many in a large world as in a small one, and come one after the other,
 * so that no moment has much to do.
 */
export function work(world: World): void {
  const done = diary(world);
  const { now } = world.clock;
  // The machine's clock may have been put back.
  done.until = Math.min(done.until, now);
  const after = Math.max(done.until, now - MOST_DAYS * DAY);
  const due = simulatedIds()
    .flatMap((uid) => comings(uid, after, now))
    .sort((a, b) => a.at - b.at);
  for (const { uid, at } of due) lookAfterFamily(world, uid, at);
  done.until = due.at(-1)?.at ?? done.until;
}

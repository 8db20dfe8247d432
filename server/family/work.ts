import { DAY, dayOf } from '#rules/day';
import { BaseBuild, FamilyAuthority } from '#rules/family';
import { type World, worldData } from '../core/World';
import { addExperience, costAndGainOf, mayUnlock, recordDonation, unlock } from '../familyBuilds';
import {
  experienceForLevel,
  type Family,
  families,
  familyOf,
  hasRight,
  leaderOf,
  levelOfBuilding,
} from './register';
import { isSimulated, simulatedIds } from './simulatedFamilies';

/** Tier of the donations of simulated players. */
const DONATION_TIER = 3;
/** Number of donations that each simulated player makes a day. It is the limit of real players without a VIP level. */
const DONATIONS_A_DAY = 3;
/** Limit on the past days for which missed donations are made after the server was off. */
const MOST_DAYS = 7;
/** Largest number of days that a simulated family in a new world needs to reach its next level. */
const DAYS_TO_NEXT_LEVEL = 5;

const { TREE, GARDEN, SHOP, TAILOR } = BaseBuild;
const BUILT_IN_ORDER = [SHOP, GARDEN, TAILOR];

/** `until` is the time up to which simulated players have donated, or 0 if they never have. */
const donationState = worldData('familyWork', () => ({ until: 0 }));

/** Raises a family's tree close to its next level, so that a player who joins soon has something to build. */
function raiseTree(family: Family): void {
  const simulated = Object.keys(family.members).filter((uid) => isSimulated({ uid: Number(uid) }));
  const days = 1 + (Number(family.id) % DAYS_TO_NEXT_LEVEL);
  const [, { v2: experience }] = costAndGainOf(DONATION_TIER);
  const next = experienceForLevel(TREE, levelOfBuilding(family, TREE) + 1);
  const tree = family.buildings[TREE];
  tree.donate = Math.max(tree.donate, next - days * simulated.length * DONATIONS_A_DAY * experience);
}

/**
 * Runs once in each world. Brings simulated families close to the next level. Also gives a garden of level 1 to
 * families of real players that have none. Families of earlier versions may lack it, and family activities now need it.
 */
export function prepareDonations(world: World): void {
  if (donationState(world).until > 0) return;
  for (const family of families(world).values()) {
    if (isSimulated({ uid: leaderOf(family) })) raiseTree(family);
    else if (levelOfBuilding(family, GARDEN) === 0)
      addExperience(world, family, GARDEN, experienceForLevel(GARDEN, 1) - family.buildings[GARDEN].donate);
  }
  donationState(world).until = world.clock.now - DAY;
}

/** Returns the building to donate to: the first without a level, or else each in turn. */
function chooseBuilding(family: Family, turn: number): number {
  const open = BUILT_IN_ORDER.filter((buildId) => family.buildings[buildId].open);
  const all = [TREE, ...open];
  return open.find((buildId) => levelOfBuilding(family, buildId) === 0) ?? all[turn % all.length];
}

/** Does a simulated player's work for one day: unlocks buildings if the player's post allows it, and donates. */
function doDailyWork(world: World, uid: number, at: number): void {
  const player = world.players.get(uid);
  const family = player && familyOf(world, player);
  if (!family || family.members[uid].donations.day === dayOf(at)) return;
  const member = family.members[uid];
  if (hasRight(family, player, FamilyAuthority.UNLOCK))
    for (const buildId of BUILT_IN_ORDER)
      if (mayUnlock(family, buildId)) unlock(world, family, player, buildId, at);
  recordDonation(world, family, player, chooseBuilding(family, uid + dayOf(at)), {
    tier: DONATION_TIER,
    times: DONATIONS_A_DAY,
    at,
  });
  member.seen = at;
}

/**
 * Returns the times between `after` and `until` at which a simulated player donates: once a day, each player at a
 * different time.
 */
function donationTimes(uid: number, after: number, until: number): { uid: number; at: number }[] {
  const time = ((uid * 521) % 1440) * 60;
  const days = Math.floor((until - time) / DAY) - Math.floor((after - time) / DAY);
  const last = Math.floor((until - time) / DAY) * DAY + time;
  return Array.from({ length: days }, (_, index) => ({ uid, at: last - index * DAY }));
}

/**
 * Makes all donations of simulated players that are due. This takes little time, since the donations are spread over
 * the day and the number of simulated players is fixed.
 */
export function makeDueDonations(world: World): void {
  const done = donationState(world);
  const { now } = world.clock;
  // The machine's clock may have been set back.
  done.until = Math.min(done.until, now);
  const after = Math.max(done.until, now - MOST_DAYS * DAY);
  const due = simulatedIds()
    .flatMap((uid) => donationTimes(uid, after, now))
    .sort((a, b) => a.at - b.at);
  for (const { uid, at } of due) doDailyWork(world, uid, at);
  done.until = due.at(-1)?.at ?? done.until;
}

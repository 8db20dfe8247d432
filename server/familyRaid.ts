import { BaseBuild } from '#rules/family';
import { ACTIVITY, inTier } from '#rules/familyActivity';
import { anyOf, happens } from '#rules/random';
import { feature } from './core/feature';
import type { World } from './core/World';
import { type Family, levelOfBuilding, mapOfFamily, membersOf } from './family/register';
import { isSimulated } from './family/simulatedFamilies';
import { Activity, type ScheduledStep, type Session } from './familyActivity/Activity';
import { announce, giveByChance, NOTICE } from './familyActivity/rewards';
import { type Round, range } from './familyActivity/timetable';
import { addExperience } from './familyBuilds';
import { mapOf } from './map';

interface Raid extends Session {
  beaten: number;
}

const MONSTERS = 10;
/** Experience of the family's tree for each beaten monster. */
const EXPERIENCE = 5;
/** Interval in seconds at which members attack monsters. */
const ATTACK_PACE = 20;
/** Chance in per cent that an attack beats a monster. */
const HIT_CHANCE = 80;
/** Chance in per cent that a member who beats a monster also gets an item. */
const FIND_CHANCE = 20;

/**
 * Lets a random member attack a monster. Simulated members always take part, and players while they are on the family's
 * map.
 */
function attack(world: World, family: Family, raid: Raid): void {
  const guards = membersOf(world, family).filter(
    (member) => isSimulated(member) || mapOf(world, member) === mapOfFamily(family),
  );
  const guard = anyOf(guards);
  if (!guard || !happens(HIT_CHANCE)) return;
  raid.beaten++;
  giveByChance(world, family, guard, FIND_CHANCE, NOTICE.RAID_FIND);
  if (raid.beaten === MONSTERS) raids.finish(world, family, raid);
}

function attackSteps({ startTime, endTime }: Round): ScheduledStep<Raid>[] {
  return range((endTime - startTime) / ATTACK_PACE).map((index) => [
    startTime + (index + 0.5) * ATTACK_PACE,
    attack,
  ]);
}

function settle(world: World, family: Family, { beaten }: Raid): Record<number, never> {
  const experience = inTier(beaten * EXPERIENCE, levelOfBuilding(family, BaseBuild.GARDEN));
  addExperience(world, family, BaseBuild.TREE, experience);
  announce(world, family, beaten === MONSTERS ? NOTICE.RAID_BEATEN : NOTICE.RAID_LOST, String(experience));
  return {};
}

const raids: Activity<Raid> = new Activity(ACTIVITY.RAID, 'familyRaids', {
  secondsAhead: 0,
  alsoOffMap: true,
  prepare: (_world, _family, session) => ({ ...session, beaten: 0 }),
  steps: attackSteps,
  settle,
});

/**
 * The family activity in which monsters attack. The map does not show them: members read the result in the family's
 * channel.
 */
export default feature({ start: (world) => raids.start(world) });

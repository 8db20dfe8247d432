import { BaseBuild } from '#rules/family';
import { ACTIVITY, inTier } from '#rules/familyActivity';
import { anyOf, happens } from '#rules/random';
import { feature } from './core/feature';
import type { World } from './core/World';
import { isSimulated } from './family/folk';
import { type Family, levelOfBuilding, mapOfFamily, membersOf } from './family/register';
import { Activity, type Moment, type Session } from './familyActivity/Activity';
import { announce, NOTICE, tryLuck } from './familyActivity/rewards';
import { numbersBelow, type Round } from './familyActivity/timetable';
import { strengthen } from './familyBuilds';
import { mapOf } from './map';

interface Raid extends Session {
  beaten: number;
}

const MONSTERS = 10;
/** What each beaten monster brings the family's tree. */
const EXPERIENCE = 5;
/** Seconds between two blows, how often one hits, and how often something is found then, per cent. */
const BLOW_PACE = 20;
const HITS = 80;
const FINDS = 20;

/** The folk are always on guard, players while they are on the family's map. */
function strike(world: World, family: Family, raid: Raid): void {
  const guards = membersOf(world, family).filter(
    (member) => isSimulated(member) || mapOf(world, member) === mapOfFamily(family),
  );
  const guard = anyOf(guards);
  if (!guard || !happens(HITS)) return;
  raid.beaten++;
  tryLuck(world, family, guard, FINDS, NOTICE.RAID_FIND);
  if (raid.beaten === MONSTERS) raids.finish(world, family, raid);
}

function blows({ startTime, endTime }: Round): Moment<Raid>[] {
  return numbersBelow((endTime - startTime) / BLOW_PACE).map((index) => [
    startTime + (index + 0.5) * BLOW_PACE,
    strike,
  ]);
}

function settle(world: World, family: Family, { beaten }: Raid): Record<number, never> {
  const experience = inTier(beaten * EXPERIENCE, levelOfBuilding(family, BaseBuild.GARDEN));
  strengthen(world, family, BaseBuild.TREE, experience);
  announce(world, family, beaten === MONSTERS ? NOTICE.RAID_BEATEN : NOTICE.RAID_LOST, String(experience));
  return {};
}

const raids: Activity<Raid> = new Activity(ACTIVITY.RAID, 'familyRaids', {
  lead: 0,
  isEverywhere: true,
  prepare: (_world, _family, session) => ({ ...session, beaten: 0 }),
  moments: blows,
  settle,
});

/** Monsters raid the families. No map shows them: the members read in their channel how it goes. */
export default feature({ start: (world) => raids.start(world) });

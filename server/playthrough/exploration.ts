/*
 * Keeps the exploration teams busy: it first collects the awards of finished trips, then gives
 * each free team a crew and a map. The `teams` array is the shared state of both steps. Each
 * answer of the server replaces the team's entry there, so later teams see which partners and maps
 * are already taken.
 */
import type { pb } from '#pb';
import { ANY_ELEMENT, type ExploreMap, HOURS, yieldOf } from '#rules/adventureMission';
import { elementOf, powerOf } from './roles';
import { FEATURE, rowsOf, type ScriptedPlayer } from './ScriptedPlayer';

/**
 * Picks the strongest partners for the team places of an exploration map. Places that need a certain element are filled
 * first.
 */
function crewFor({ classRequire }: ExploreMap, idle: readonly pb.Role[]): (pb.Role | undefined)[] {
  // Works on a copy, because `takeFirst` removes roles and the caller tries the same `idle` list
  // on several maps.
  const left = [...idle];
  // `idle` is sorted by falling power, so the first match is also the strongest. `ANY_ELEMENT`
  // matches every role.
  const takeFirst = (element: number) => {
    const index = left.findIndex((role) => [ANY_ELEMENT, elementOf(role)].includes(element));
    return index < 0 ? undefined : left.splice(index, 1)[0];
  };
  // Two passes are needed: in a single one, an open place could take the only partner that suits a
  // later place. A place without a match stays undefined.
  const bound = classRequire.map((element) => (element === ANY_ELEMENT ? undefined : takeFirst(element)));
  return bound.map((role, place) => (classRequire[place] === ANY_ELEMENT ? takeFirst(ANY_ELEMENT) : role));
}

/** Sends each free team to the map where it finds the most kinds of items. */
export async function explore(me: ScriptedPlayer): Promise<void> {
  if (!me.mayUse(FEATURE.EXPLORATION)) return;
  const { teamInfo: teams } = await me.ask('get_all_explore_team');
  const { roles } = await me.ask('get_all_role_info');
  const partners = roles.filter(({ isLead }) => !isLead).sort((a, b) => powerOf(me, b) - powerOf(me, a));
  for (const [team, { exploreId, restTime }] of teams.entries())
    if (exploreId && restTime === 0) teams[team] = (await me.ask('get_explore_award', { team })).teamInfo!;
  for (const [team, { exploreId, locked: isOpen }] of teams.entries()) {
    if (exploreId || !isOpen) continue;
    // Computed anew for each team, since a trip begun in an earlier round of this loop occupies
    // its partners.
    const idle = partners.filter(({ id }) => !teams.some(({ roleId }) => roleId.includes(id)));
    const [trip] = rowsOf('exploreBase')
      .filter(
        (map) => me.passedStages.has(map.stageRequire) && !teams.some((each) => each.exploreId === map.id),
      )
      .map((map) => {
        const crew = crewFor(map, idle);
        const power = crew.reduce((sum, role) => sum + (role ? powerOf(me, role) : 0), 0);
        const kinds = map.exploreReward.filter((reward) => yieldOf(reward, power, HOURS.most) > 0).length;
        // Empty places are sent as 0. A crew of nothing but zeros is dropped below.
        return { exploreId: map.id, roleId: crew.map((role) => role?.id ?? 0), kinds };
      })
      .filter(({ roleId }) => roleId.some(Boolean))
      .sort((a, b) => b.kinds - a.kinds || b.exploreId - a.exploreId);
    if (trip)
      teams[team] = (await me.ask('begin_explore_chapter', { ...trip, team, time: HOURS.most })).teamInfo!;
  }
}

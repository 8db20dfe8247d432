/*
 * Tests explorations through their handlers, with a clock that is moved by hand so that hours pass
 * at once. `explorer` builds the player and returns shortcuts that all work on the same world. The
 * tests start a trip, move the clock, then finish, give up or claim it, and compare leaves, beans,
 * log entries and unlocked teams.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { EXPLORE_OPT, FINDS_WAIT, MOST_FINDS, yieldOf } from '#rules/adventureMission';
import { PetCard } from '#rules/flowerPet';
import { FAIRY_BEANS, LEAVES } from '#rules/item';
import { newcomer, refusal } from '../tests/inServer';
import { passStage } from './adventure';
import adventureMission from './adventureMission';
import { table } from './core/tables';
import { givePetCard } from './flowerPet';
import { count, give, take } from './item';
import { allRoles } from './role';

const [MEADOW, LAKE, DUNES] = [2900001, 2900002, 2900003];
const [WIND, LIGHT, FIRE, WATER, WIND_AWAKENED] = [1410001, 1410002, 1410003, 1410004, 1420001];
const HOUR = 3600;
const handlers = adventureMission.handlers!;

/** Creates a player who has passed two chapters and has five roles at the top level, each with `star` stars. */
function explorer(star = 0) {
  // Collects the messages sent to the player, so that a test can look for the pushed red point.
  const heard: object[] = [];
  const { world, player } = newcomer((_uid, message) => heard.push(message));
  for (const stage of [10108, 10210]) passStage(world, player, stage);
  give(
    world,
    player,
    [WIND, LIGHT, FIRE, WATER, WIND_AWAKENED].map((id) => ({ id, cnt: 1 })),
  );
  for (const role of allRoles(player)) update(role, { exp: 10 ** 9, star });
  // A valid request for the first map. `begin` lays the given changes over it, so a test names
  // only the fields that matter to it.
  const plan = { team: 0, exploreId: MEADOW, time: 2, roleId: [WIND, LIGHT, FIRE] };
  return {
    world,
    player,
    heard,
    teams: () => handlers.get_all_explore_team!(world, player, new pb.cs_get_all_explore_team())!.teamInfo!,
    begin: (changes: object = {}) =>
      handlers.begin_explore_chapter!(
        world,
        player,
        new pb.cs_begin_explore_chapter({ ...plan, ...changes }),
      )!.teamInfo!,
    opt: (type: number) =>
      handlers.explore_chapter_opt!(world, player, new pb.cs_explore_chapter_opt({ type, team: 0 }))!
        .teamInfo!,
    claim: () => handlers.get_explore_award!(world, player, new pb.cs_get_explore_award({ team: 0 }))!,
  };
}

// For each hour these are 0, 1500 and 2000 beans: doubling the strength from 15000 to 30000 adds
// only a third.
test.each([
  [9999, 0],
  [15000, 4500],
  [30000, 6000],
])('a team with a strength of %i finds %i beans in three hours on the first map', (power, beans) => {
  const [first] = table('exploreBase').values();
  expect(yieldOf(first.exploreReward[0], power, 3)).toBe(beans);
});

// Each row alters a request that would otherwise succeed, so the refusal comes from that change
// alone. The code 0 in the last row means that nothing was refused.
test.each([
  ['a locked team', { team: 3 }, 1340000],
  ['a locked map', { exploreId: DUNES }, 1340001],
  ['a map that is taken', { exploreId: MEADOW }, 1340002],
  ['a team that is away', { team: 0 }, 1340003],
  ['no role', { roleId: [0, 0, 0] }, 1340004],
  ['a busy role', { roleId: [WATER, FIRE, 0] }, 1340005],
  ['the wrong element', { roleId: [LIGHT, 0, 0] }, 1340006],
  ['the main role', { roleId: [WATER, 1400001, 0] }, 1340007],
  ['two forms of one role', { roleId: [WATER, WIND, WIND_AWAKENED] }, 1340008],
  ['a role of somebody else', { roleId: [1410007, 0, 0] }, 1103003],
  ['a time of no hours', { time: 0 }, 1340009],
  ['a time of nine hours', { time: 9 }, 1340009],
  ['an empty slot', { roleId: [0, WIND, 0] }, 0],
])('a second exploration with %s', (_name, changes, refused) => {
  const { world, player, begin } = explorer();
  // This card unlocks team 2 but not team 3, which the row with the locked team relies on.
  givePetCard(world, player, PetCard.SEASON);
  // The first trip provides the taken map, the team that is away and the busy role.
  begin({ roleId: [FIRE, 0, 0] });
  expect(refusal(() => begin({ team: 2, exploreId: LAKE, roleId: [WATER, 0, 0], ...changes }))).toBe(refused);
});

test('the finds in the log can be claimed once, after the team is back and the red point is shown', () => {
  const { world, player, heard, begin, claim } = explorer(10);
  const { logLists } = begin({ time: 8 });
  const times = logLists.map(({ time }) => time);
  expect(times).toEqual(times.toSorted((one, other) => one - other));
  expect([times[0], times.at(-1)]).toEqual([0, 8 * HOUR]);
  const finds = logLists.flatMap(({ awardInfo }) => awardInfo ?? []);
  // The beans are split over several entries, which fills the log up to its limit.
  expect(finds).toHaveLength(MOST_FINDS);

  // Five seconds before the end a claim is still refused. The remaining five make the scheduled
  // push due.
  world.clock.advance(8 * HOUR - 5);
  expect(refusal(claim)).toBe(1340003);
  world.clock.advance(5);
  expect(heard.at(-1)).toMatchObject({ point: FINDS_WAIT });
  const beans = count(player, FAIRY_BEANS);
  const { awardInfo, teamInfo } = claim();
  // Adds up the entries of one item, because the log may spread it over several while the claim
  // pays a single sum.
  const logged = (id: number) =>
    finds.reduce((sum, { itemId, itemCnt }) => sum + (itemId === id ? itemCnt : 0), 0);
  const [{ exploreReward }] = table('exploreBase').values();
  expect(awardInfo).toEqual(exploreReward.map(({ v1: id }) => ({ id, cnt: logged(id) })));
  expect(count(player, FAIRY_BEANS)).toBe(beans + logged(FAIRY_BEANS));
  expect(teamInfo).toMatchObject({ exploreId: 0, roleId: [] });
  expect(refusal(claim)).toBe(1340011);
});

test('finishing early costs a leaf for each minute left, once, and a finished exploration cannot be given up', () => {
  const { world, player, teams, begin, opt, claim } = explorer();
  begin();
  world.clock.advance(2 * HOUR - 90);
  // With 90 seconds left the price is two leaves, since a started minute counts in full. One leaf
  // is therefore not enough.
  take(world, player, [{ id: LEAVES, cnt: count(player, LEAVES) - 1 }]);
  expect(refusal(() => opt(EXPLORE_OPT.FINISH_NOW))).not.toBe(0);
  give(world, player, [{ id: LEAVES, cnt: 4 }]);
  // Only the first request costs anything, as no time is left for the second: 1 + 4 - 2 leaves 3.
  // Giving up then has no effect, because the team is already back.
  for (const type of [EXPLORE_OPT.FINISH_NOW, EXPLORE_OPT.FINISH_NOW, EXPLORE_OPT.GIVE_UP])
    expect(opt(type)).toMatchObject({ exploreId: MEADOW, restTime: 0 });
  expect(count(player, LEAVES)).toBe(3);
  // The entry for the return moves from second 7200 to second 7110.
  expect(teams()[0].logLists.at(-1)!.time, 'its return stands in the log').toBeLessThan(2 * HOUR);
  expect(claim().awardInfo).not.toEqual([]);
});

test('completed explorations unlock the second team, and pet cards the others', () => {
  const { world, player, teams, begin, opt, claim } = explorer();
  const open = () => teams().map(({ locked }) => locked);
  const explore = () => {
    begin();
    world.clock.advance(2 * HOUR);
    claim();
  };
  explore();
  explore();
  begin();
  // An exploration that is given up does not count. The second team stays locked after two claims
  // and opens with the third.
  expect(opt(EXPLORE_OPT.GIVE_UP)).toMatchObject({ exploreId: 0, roleId: [] });
  expect(open()).toEqual([1, 0, 0, 0]);
  explore();
  givePetCard(world, player, PetCard.MONTH);
  // Two teams open here at once: the second through the third claim, the third through the card.
  expect(open()).toEqual([1, 1, 1, 0]);
  givePetCard(world, player, PetCard.YEAR);
  expect(open()).toEqual([1, 1, 1, 1]);
});

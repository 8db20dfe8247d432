/*
 * Tests badges, sets of suits and roles, the chronicle and the weekly report. Progress is made
 * largely by emitting the actions that play would cause, and time passes by moving the world's
 * clock. Messages to players land in `pushed`, so that a test can see which red points were
 * announced. `playForLong` is the shared setup for tests that need nearly everything reached.
 */
import { beforeEach, expect, test } from 'vitest';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { CO_TYPE } from '#rules/collection';
import { EXPERIENCE, FAIRY_BEANS, LEAVES } from '#rules/item';
import { refusal, worldOf } from '../tests/inServer';
import account, { userBase } from './account';
import { passStage } from './adventure';
import clothes, { piecesOfSuit } from './clothes';
import collection from './collection';
import { badgeState, claimBadge, claimPrize } from './collection/badges';
import { chronicleOf } from './collection/chronicle';
import { CLAIMED_BEFORE, NO_SUCH_REWARD, NOT_REACHED } from './collection/refusals';
import { claimRoleSet, claimSuit, roleSets, rolesOfSet, suits } from './collection/sets';
import { weeklyReportOf } from './collection/weeklyReport';
import { row, table } from './core/tables';
import type { Player, World } from './core/World';
import { openedAreas } from './gardens/areas';
import { count, give } from './item';
import playTime, { startPlaying } from './playTime';
import { litPoints } from './redPoint';
import role, { allRoles, leadOf } from './role';

const [DAYS, PLANTING, FLOWERS, PRODUCTS, MAIN_STORY, TRIALS] = [1, 12, 13, 14, 21, 22];
const [LILY, PETAL, RARE_LILY, COOKIE] = [900001, 1300001, 1301001, 700001];
const DAY = 86400;

let world: World;
let player: Player;
let pushed: object[];
beforeEach(() => {
  pushed = [];
  world = worldOf([account, clothes, collection, playTime, role], (_uid, message) => pushed.push(message));
  player = world.playerOrNew(1);
  world.isOnline = () => true;
});

const one = (id: number) => ({ id, cnt: 1 });
const countOf = (id: number) =>
  badgeState(world, player).badgeList.find(({ badgeId }) => badgeId === id)!.step;
const toldLit = () =>
  pushed.filter((each) => each instanceof pb.sc_system_red_point_notify).map(({ point }) => point);

test('each step of a badge can be claimed once, and only when it is reached', () => {
  const claim = (id = PLANTING) => refusal(() => claimBadge(world, player, id));
  const leaves = count(player, LEAVES);
  world.emitAction(player, 'plant', LILY, 4);
  expect([claim(), claim(99), toldLit().includes(702)]).toEqual([NOT_REACHED, NO_SUCH_REWARD, false]);
  world.emitAction(player, 'plant', LILY, 11);
  world.emitAction(player, 'plant', LILY);
  // The point is announced when it lights up, and not again by the next event while it is lit.
  expect(toldLit().filter((id) => id === 702)).toHaveLength(1);

  // Two steps are open after these events, and each claim takes one; the third claim finds nothing
  // reached. The 10 leaves and 10 points below are the sum of both claims.
  expect([claim(), claim(), claim()]).toEqual([0, 0, NOT_REACHED]);
  expect(count(player, LEAVES)).toBe(leaves + 10);
  expect(userBase(world, player).achievement).toBe(10);
  expect(litPoints(world, player)).not.toContain(702);
});

test('each badge series counts only its own kind of harvest or stage', () => {
  world.emitAction(player, 'harvest', PETAL, 3);
  world.emitAction(player, 'harvest', COOKIE, 2);
  world.emitAction(player, 'harvest', 800001, 7);
  for (const stage of [10101, 10101, 30101, 30101]) passStage(world, player, stage);
  // Item 800001 counts for neither harvest badge. Passing 10101 twice counts once for the main
  // story, while both passes of 30101 count for the trials.
  expect([FLOWERS, PRODUCTS, MAIN_STORY, TRIALS].map(countOf)).toEqual([3, 2, 1, 2]);
});

test('a day with play counts once, also if the player stays past midnight, and other days do not count', () => {
  startPlaying(world, player);
  world.playerLeft(player.uid);
  startPlaying(world, player);
  expect(countOf(DAYS)).toBe(1);
  world.clock.advance(DAY);
  // The player is still playing when the day changes. Later, five days away add only the day of
  // the return, which makes 3.
  expect(countOf(DAYS)).toBe(2);
  world.playerLeft(player.uid);
  world.clock.advance(5 * DAY);
  startPlaying(world, player);
  expect(countOf(DAYS)).toBe(3);
});

/** Gives the player all that can be reached by playing, without the album's own rewards. */
function playForLong(): void {
  startPlaying(world, player);
  world.clock.advance(200 * DAY);
  // Ids are picked out of each row's JSON text, wherever in the row they stand: seven digits that
  // begin with 141.
  const drawn = [...table('godTree').values()].flatMap(
    (each) => JSON.stringify(each).match(/\b141\d{4}\b/g) ?? [],
  );
  // The slash and the end anchor make the pattern match the whole last number: `/22` fits, `/122`
  // does not.
  const inStore = suits.ids.filter((id) => /\/(22|71|45|8|24)$/.test(row('collectSuits', id)!.channelType));
  give(world, player, [...drawn.map(Number), ...inStore].map(one));
  give(
    world,
    player,
    [EXPERIENCE, FAIRY_BEANS].map((id) => ({ id, cnt: 1e8 })),
  );
  for (const each of allRoles(player))
    update(each, { exp: 1e8, star: row('characterStar', each.id)!.maxStarLevel });
  // Pushing has an effect only because `openedAreas` returns the stored list, not a copy.
  openedAreas(player).push(...[...table('extensionBase').keys()].slice(1).map(Number));
  for (const id of table('stageBase').keys()) {
    passStage(world, player, Number(id));
    world.emitAction(player, 'pass stage', Number(id), 20);
  }
  for (const id of [PETAL, COOKIE]) world.emitAction(player, 'harvest', id, 1e4);
  const actions = [
    'plant',
    'finish order',
    'finish family order',
    'water tree',
    'give gift',
    'bless role',
    'gather',
  ] as const;
  for (const action of [...actions, 'explore', 'give clover', 'speed up for friend'] as const)
    world.emitAction(player, action, player.uid, 1e4);
}

test('every progress reward and every set of roles can be reached, and the last reward is given once', () => {
  playForLong();
  // Claims step after step until one is refused. The loop ends because a badge without a further
  // reached step answers with an error.
  for (const { achievementId } of table('collectAchievement').values())
    while (refusal(() => claimBadge(world, player, achievementId)) === 0);
  // These calls are not wrapped in `refusal`, so a reward that cannot be reached fails the test.
  for (const _prize of table('collectReward')) claimPrize(world, player, CO_TYPE.BADGE);
  expect(refusal(() => claimPrize(world, player, CO_TYPE.BADGE))).toBe(CLAIMED_BEFORE);
  expect(litPoints(world, player)).not.toContain(705);
  expect(count(player, 2100084)).toBe(1);

  // A set may list an id from the `rroleID` column; it is replaced by the row's `froleID`, which
  // is the one to count.
  const baseOf = (id: number) =>
    [...table('awakeBase').values()].find(({ rroleID }) => rroleID === id)?.froleID ?? id;
  expect(roleSets.ids.flatMap(rolesOfSet).filter((id) => count(player, baseOf(id)) === 0)).toEqual([]);
});

test('the progress reward needs its points', () => {
  expect(refusal(() => claimPrize(world, player, CO_TYPE.BADGE))).toBe(NOT_REACHED);
  expect(refusal(() => claimPrize(world, player, CO_TYPE.ROLE))).toBe(NO_SUCH_REWARD);
});

test('the reward for a suit can be claimed once, when the suit is complete', () => {
  const SUIT = 2100011;
  // One piece is held back, so the suit is one short at the first claim.
  const [last, ...others] = piecesOfSuit(SUIT, 1);
  const claim = () => refusal(() => claimSuit(world, player, SUIT));
  const leaves = count(player, LEAVES);
  give(world, player, others.map(one));
  expect(claim()).toBe(NOT_REACHED);
  give(world, player, [one(last)]);
  expect([claim(), claim(), count(player, LEAVES) - leaves]).toEqual([0, CLAIMED_BEFORE, 15]);
  // `status` holds one mark per suit, in the order of `suits.ids`; this turns the marks of 1 back
  // into ids.
  expect(
    [...suits.status(player)].flatMap((mark, index) => (mark === '1' ? [suits.ids[index]] : [])),
  ).toEqual([SUIT]);
});

test('the bonuses of a set are added to those that the main role already has', () => {
  const claim = () => refusal(() => claimRoleSet(player, 1));
  expect(claim()).toBe(NOT_REACHED);
  leadOf(player).achvAttrs = [
    { attr: 2, value: 60 },
    { attr: 1, value: 1 },
  ];
  give(world, player, rolesOfSet(1).map(one));
  expect(toldLit()).toContain(704);
  expect([claim(), claim(), roleSets.status(player)]).toEqual([0, CLAIMED_BEFORE, '1000']);
  // The set adds 300 to attribute 1, which had 1, and brings 15 of attribute 12; attribute 2 keeps
  // its 60. The order of the list is checked as well.
  expect(leadOf(player).achvAttrs.map(Object.values)).toEqual([
    [1, 301],
    [12, 15],
    [2, 60],
  ]);
});

test('the chronicle stores the first time of each event, and a value for each placeholder', () => {
  const entry = (id: number) => chronicleOf(player).find((each) => each.id === id)!;
  world.emitAction(player, 'harvest', PETAL);
  expect(entry(14).finishTime).toBe(0);
  world.emitAction(player, 'harvest', RARE_LILY);
  const first = entry(14);
  // `finishTime` is in milliseconds but the world's clock in seconds, hence the factor. The two
  // may differ by up to one second.
  expect(Math.abs(first.finishTime - world.clock.now * 1000)).toBeLessThanOrEqual(1000);
  world.clock.advance(DAY);
  world.emitAction(player, 'harvest', RARE_LILY + 1);
  expect([entry(14), JSON.parse(first.data).flowername]).toEqual([first, '虹露百合']);

  playForLong();
  for (const action of [
    'join family',
    'open area',
    'awaken role',
    'exchange clothes',
    'claim badge',
  ] as const)
    world.emitAction(player, action);
  for (const { id, data } of chronicleOf(player)) {
    // A text with `#flowername#` needs a key `flowername` in the data, and no keys beyond its
    // markers may be there. Sorting both sides makes their order irrelevant.
    const markers = [...row('collectChronicle', id)!.chronicleContent.matchAll(/#(\w+)#/g)];
    expect(Object.keys(JSON.parse(data)).sort(), `${id}`).toEqual(markers.map(([, key]) => key).sort());
  }
});

test('the weekly report covers last week only', () => {
  const planted = () => JSON.parse(weeklyReportOf(world, player)[2].data).plantings;
  world.emitAction(player, 'plant', LILY, 2);
  expect(planted()).toBe(0);
  world.clock.advance(7 * DAY);
  // The 2 plantings now lie in last week. The 5 added next belong to the current week and stay
  // out, and after two more weeks both lie too far back.
  expect(planted()).toBe(2);
  world.emitAction(player, 'plant', LILY, 5);
  expect(planted()).toBe(2);
  world.clock.advance(14 * DAY);
  expect(planted()).toBe(0);
});

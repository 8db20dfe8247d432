/*
 * Runs the sign-in, stamina, level, growth plan and seven-day challenge activities in a small
 * world whose clock the tests move by hand. Each test gets a fresh world and player, and the
 * messages sent to players collect in `told`. Requests go through `ask`, and the results show in
 * item counts and in red points, either computed by `litPoints` or pushed into `told`. Time only
 * moves forward within a test, so the order of claims and clock steps matters.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { pb, type Requests } from '#pb';
import type { Fields } from '#proto/fields';
import { RED_POINT } from '#rules/activity';
import { EXPERIENCE, FAIRY_BEANS, LEAVES, STAMINA } from '#rules/item';
import { lastExpOfLevel } from '#rules/level';
import { refusal, worldOf } from '../tests/inServer';
import account from './account';
import activity from './activity';
import { CHALLENGE_POINTS } from './activity/challenge';
import clothes from './clothes';
import { row, table } from './core/tables';
import type { Player, World } from './core/World';
import { givePetCard } from './flowerPet';
import { count, give, take } from './item';
import { deliver } from './recharge';
import { litPoints } from './redPoint';
import role from './role';
import task from './task';

const HOUR = 3600;
const DAY = 86400;
const MAKE_UP_CARD = 1511004;
/** The task "claim free stamina once" (领取1次免费四叶草). */
const FREE_CLOVERS = 7103;

let world: World;
let player: Player;
let told: object[];

/**
 * Calls the handler directly with the shared world and player. Only activity and task requests can
 * be asked, because just these two sets of handlers are merged.
 */
function ask<Name extends keyof Requests>(name: Name, fields: Fields<Requests[Name][0]> = {}) {
  const handler = { ...activity.handlers, ...task.handlers }[name]!;
  return handler(world, player, fields as never) as Required<Fields<Requests[Name][1]>>;
}

/** Returns by how much `act` changes the player's count of an item. */
function gainOf(id: number, act: () => unknown): number {
  const before = count(player, id);
  act();
  return count(player, id) - before;
}

const isLit = (id: number) => litPoints(world, player).includes(id);
const growTo = (level: number) => {
  // The first experience point of a level is one past the last of the level before. The level must
  // be above the current one, or the amount to give is not positive.
  const exp = lastExpOfLevel([...table('characterLevel').values()], level - 1) + 1;
  give(world, player, [{ id: EXPERIENCE, cnt: exp - count(player, EXPERIENCE) }]);
};

beforeEach(() => {
  // Months count from 0, so this is 30 July. One more day stays in the month and the next one
  // starts August, and 9:00 lies three hours before the noon window.
  vi.useFakeTimers({ now: new Date(2031, 6, 30, 9) });
  told = [];
  world = worldOf([account, activity, clothes, role, task], (_uid, message) => told.push(message));
  player = world.playerOrNew(1);
  world.isOnline = () => true;
  // Starts each test with no leaves, so that prices and rewards in leaves can be checked as exact
  // amounts.
  take(world, player, [{ id: LEAVES, cnt: count(player, LEAVES) }]);
});
afterEach(() => {
  world.clock.stop();
  vi.useRealTimers();
});

describe('sign-in', () => {
  test('works once a day, gives rewards by the number of sign-ins and not by the date, and starts again each month', () => {
    expect(refusal(() => ask('user_add_sign'))).toBe('请先完成今天的签到');
    expect(ask('user_sign_in').rewardInfo).toEqual([{ id: FAIRY_BEANS, cnt: 500 }]);
    expect(refusal(() => ask('user_sign_in'))).toBe('今天已经签到过了');
    expect(isLit(RED_POINT.SIGN_IN)).toBe(false);

    world.clock.advance(DAY);
    expect(told).toContainEqual(new pb.sc_system_red_point_notify({ point: RED_POINT.SIGN_IN }));
    // On 31 July one of 31 days has a sign-in, so 30 are open. A day later the month changes, the
    // count starts at 0 and a single sign-in fills the only open day.
    expect(ask('get_sign_in_reward_status')).toMatchObject({
      signed: 0,
      hasSignedDays: 1,
      canSignInDays: 30,
    });

    world.clock.advance(DAY);
    ask('user_sign_in');
    expect(ask('get_sign_in_reward_status')).toMatchObject({ signed: 1, hasSignedDays: 1, canSignInDays: 0 });
    expect(refusal(() => ask('user_add_sign'))).toBe('没有可以补签的日子了');
  });

  test('making up for a missed day costs a card, or else leaves, with a rising price up to a limit', () => {
    ask('user_sign_in');
    expect(refusal(() => ask('user_add_sign'))).not.toBe(0);
    give(world, player, [
      { id: LEAVES, cnt: 1000 },
      { id: MAKE_UP_CARD, cnt: 1 },
    ]);
    const paid = Array.from({ length: 12 }, () => {
      const before = count(player, LEAVES);
      const [{ id, cnt }] = ask('user_add_sign').rewardInfo;
      // A reward in leaves hides part of the price, so it is added back. With a price of 30 and a
      // reward of 5 leaves the count falls by 25, and 25 + 5 is 30.
      return before - count(player, LEAVES) + (id === LEAVES ? cnt : 0);
    });
    // The price of each missed day, in leaves. The first day costs the player's only make-up card instead. The ninth
    // day costs another card, which the player has got as a reward.
    expect(paid).toEqual([0, 20, 30, 40, 50, 60, 70, 80, 0, 90, 100, 100]);
    expect(ask('get_sign_in_reward_status').paidInPetals).toEqual([]);
  });

  test('days that gave heart petals instead of owned clothes are stored', () => {
    // Row 707 is the seventh sign-in of July. The player gets the clothes for both sexes
    // beforehand, so the reward is already owned whichever column applies. One sign-in and six
    // make-ups reach that day.
    const seventhDay = row('signin', 707)!;
    give(world, player, [
      { id: seventhDay.femaleAward.v1, cnt: 1 },
      { id: seventhDay.maleAward.v1, cnt: 1 },
      { id: MAKE_UP_CARD, cnt: 6 },
    ]);
    ask('user_sign_in');
    for (let made = 0; made < 6; made++) ask('user_add_sign');
    expect(ask('get_sign_in_reward_status').paidInPetals).toEqual([7]);
  });

  test('a pet card doubles the rewards of marked days, and each milestone can be claimed once', () => {
    givePetCard(world, player, 1);
    give(world, player, [{ id: MAKE_UP_CARD, cnt: 6 }]);
    const days = [ask('user_sign_in'), ...Array.from({ length: 5 }, () => ask('user_add_sign'))];
    expect(days.map(({ rewardInfo }) => rewardInfo[0].cnt)).toEqual([500, 5, 40, 5, 60, 3]);
    const claim = (days: number) => () => ask('get_user_days_sign_reward', { days });
    expect(refusal(claim(7))).toBe('签到天数还不够');
    ask('user_add_sign');
    expect(isLit(RED_POINT.SIGN_IN)).toBe(true);
    expect(gainOf(LEAVES, claim(7))).toBe(150);
    // Six is below the seven sign-ins made, but it is not a milestone, so it gets the same refusal
    // as too few days.
    expect([refusal(claim(7)), refusal(claim(6))]).toEqual(['奖励已经领取过了', '签到天数还不够']);
    expect(isLit(RED_POINT.SIGN_IN)).toBe(false);
  });
});

describe('stamina', () => {
  const inTime = () => ask('get_strength_activity_reward');
  const late = (type: number) => () => ask('replacement_strength_activity_reward', { type });

  test.each([
    ['11:59:59', 3 * HOUR - 1, 'nothing'],
    ['12:00:00', 3 * HOUR, 'free'],
    ['15:00:00', 6 * HOUR, 'free'],
    ['15:00:01', 6 * HOUR + 1, 'late'],
  ])('the noon window at %s', (_time, seconds, offer) => {
    // Enough for two late claims at 10 leaves each, so the 15 left over show that the second one
    // was not refused because of its price.
    give(world, player, [{ id: LEAVES, cnt: 25 }]);
    ask('get_daily_strength_reward');
    world.clock.advance(seconds);
    expect(isLit(RED_POINT.STAMINA)).toBe(offer === 'free');
    const tryAll = () => [inTime, inTime, late(1), late(1), late(2), late(0)].map(refusal);
    expect([gainOf(STAMINA, tryAll), count(player, LEAVES)]).toEqual([
      offer === 'nothing' ? 0 : 50,
      offer === 'late' ? 15 : 25,
    ]);
  });

  test('claims reset each day, and a late claim costs leaves and does not count for the challenge', () => {
    const freeClaims = () => ask('get_task_info').tasks.find(({ taskid }) => taskid === FREE_CLOVERS)!.step;
    // It is now 19:00. The noon window is over and a later one is open, which lets `inTime`
    // succeed after the late claim.
    world.clock.advance(10 * HOUR);
    expect(refusal(late(1))).not.toBe(0);
    give(world, player, [{ id: LEAVES, cnt: 10 }]);
    expect([gainOf(STAMINA, late(1)), freeClaims()]).toEqual([50, 0]);
    inTime();
    expect(freeClaims()).toBe(1);
    expect(gainOf(STAMINA, () => ask('get_daily_strength_reward'))).toBe(25);
    expect(refusal(() => ask('get_daily_strength_reward'))).toBe('今天已经领取过了');
    const statuses = () => [
      ask('get_daily_strength_status').status,
      ask('get_strength_activity_status').status,
    ];
    expect(statuses()).toEqual([1, 3]);
    world.clock.advance(6 * HOUR);
    expect(statuses()).toEqual([0, 0]);
  });
});

test('level rewards need the level, the extra ones also a season or year card, and each can be claimed once', () => {
  const claim = (index: number, type: number) => () => ask('get_level_activity_reward', { index, type });
  expect(refusal(claim(1, 1))).toBe('等级还不够');
  growTo(15);
  expect(told).toContainEqual(new pb.sc_system_red_point_notify({ point: RED_POINT.LEVELS }));
  givePetCard(world, player, 1);
  // Type 1 asks for the normal reward, 2 for the extra one and 3 for both. A card of kind 1 does
  // not unlock the extra rewards, while kind 3 does.
  expect(refusal(claim(1, 3))).toBe('需要Mossel季卡或年卡');
  expect(gainOf(LEAVES, claim(1, 1))).toBe(50);
  givePetCard(world, player, 3);
  expect(refusal(claim(1, 3))).toBe('奖励已经领取过了');
  expect(gainOf(LEAVES, claim(2, 3))).toBe(275);
  // Both normal bits are set but only the second extra one, so 3 & 2 leaves the first level open.
  expect(isLit(RED_POINT.LEVELS)).toBe(true);
  expect(gainOf(LEAVES, claim(1, 2))).toBe(200);
  expect(ask('get_level_activity_status')).toEqual({ flag: 3, flag2: 3, isQuarter: 1 });
  expect(isLit(RED_POINT.LEVELS)).toBe(false);

  growTo(row('levelReward', 3)!.levelLimit);
  claim(3, 1)();
  expect(isLit(RED_POINT.LEVELS)).toBe(true);
  told = [];
  // The card runs out in this time. Without it only the normal rewards count, and all those
  // reached are claimed, so the red point goes out.
  world.clock.advance(400 * DAY);
  expect(told).toContainEqual(new pb.sc_system_red_point_notify({ remove: RED_POINT.LEVELS }));
});

test('the growth plan gives its rewards by level, only to players who bought it', () => {
  const claim = (id: number) => () => ask('get_grow_plan_reward', { id });
  growTo(15);
  expect([refusal(claim(1)), isLit(RED_POINT.GROW_PLAN)]).toEqual(['还没有购买成长计划', false]);
  deliver(world, player, 13);
  expect(isLit(RED_POINT.GROW_PLAN)).toBe(true);
  expect(gainOf(LEAVES, claim(1))).toBe(360);
  expect([refusal(claim(1)), refusal(claim(2))]).toEqual(['奖励已经领取过了', '等级还不够']);
  expect(isLit(RED_POINT.GROW_PLAN)).toBe(false);
});

describe('the seven-day challenge', () => {
  const listed = () => ask('get_task_info').tasks.filter(({ taskid }) => Math.floor(taskid / 1000) === 7);
  const taskOf = (id: number) => listed().find(({ taskid }) => taskid === id);
  const claim = (taskid: number) => () => ask('get_task_reward', { taskid });

  test('lists the unclaimed tasks of the days so far, including progress from before their day', () => {
    ask('user_sign_in');
    expect(isLit(RED_POINT.CHALLENGE)).toBe(true);
    expect(gainOf(CHALLENGE_POINTS, claim(7101))).toBe(2);
    world.clock.advance(DAY);
    expect(listed()).toHaveLength(11);
    // A new challenge day begins one second after a full day has passed: at the moment the role is
    // created, the wait is 86400 + 1 seconds.
    world.clock.advance(1);
    const notice = told.findLast(
      (each) => each instanceof pb.sc_notify_task_state,
    ) as pb.sc_notify_task_state;
    expect(notice.visibleTasks).toContainEqual(new pb.Task({ taskid: 7201, state: 1, step: 1 }));
    expect(listed()).toHaveLength(11 + 17);
  });

  test('counts progress for seven days and gives rewards for nine, and lists unclaimed tasks after that', () => {
    world.emitAction(player, 'gather', 1, 5);
    world.clock.advance(7 * DAY);
    world.emitAction(player, 'gather', 1, 50);
    // The 50 gathered after exactly seven days are not added, so the step stays at 5.
    expect(taskOf(7408)).toMatchObject({ state: 1, step: 5 });
    expect(refusal(claim(7108))).toBe(0);
    world.clock.advance(2 * DAY - 1);
    expect(isLit(RED_POINT.CHALLENGE)).toBe(true);
    told.length = 0;
    // Ends one second past nine full days, which is when the timer for challenge days fires and
    // takes the red point back.
    world.clock.advance(2);
    expect(told).toContainEqual(new pb.sc_system_red_point_notify({ remove: RED_POINT.CHALLENGE }));
    expect([refusal(claim(7208)), isLit(RED_POINT.CHALLENGE)]).toEqual(['已超出领奖时间', false]);
    expect(listed()).toHaveLength(93);
  });

  test('gives a prize at 50 and at 100 points, each once', () => {
    const prizesAfter = (cnt: number) => {
      give(world, player, [{ id: CHALLENGE_POINTS, cnt }]);
      return [count(player, 2100138), count(player, 2300018)];
    };
    // The totals are 49, 50, 100 and 101. Points are kept when a prize is paid, and the last step
    // shows that no prize comes twice.
    expect([49, 1, 50, 1].map(prizesAfter)).toEqual([
      [0, 0],
      [1, 0],
      [1, 1],
      [1, 1],
    ]);
  });
});

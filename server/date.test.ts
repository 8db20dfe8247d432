/*
 * Plays dates through the same handlers that serve the clients' messages, and checks the order of
 * stages, the costs, and that a reward comes once. `suitor` creates a player who has the role and
 * wraps the handlers, while `goToStage` lets a test start in the middle of a date. `refusal` gives
 * the number of the error that a step throws, so that several refusals fit into one list. The last
 * test plays nothing and checks the tables instead.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { DATE_STAGE, isBranch, wayBack } from '#rules/date';
import { LEAVES, STAMINA } from '#rules/item';
import { GAME_SOURCE } from '#rules/miniGame';
import { BATTLE_KIND } from '#rules/scene';
import { newcomer, refusal } from '../tests/inServer';
import { row, table } from './core/tables';
import date, { goToStage, progressOf } from './date';
import { count, give, take } from './item';
import miniGame from './miniGame';
import { roleOf } from './role';
import { battleKind } from './scene/kinds';

/**
 * `date.ts` does not export these numbers, so they have to be changed in both places.
 */
const [UNMET, UNLOCKED, NOT_CURRENT, NO_ANSWER, NOT_RESETTABLE] = [
  1341001, 1341002, 1341003, 1341004, 1341005,
];
const [POSTMAN, DIARY] = [1410001, 1510017];
/**
 * Answer 1 at `BRANCH` leads to `FAR` and then to `FAR_BOX`, where the date ends. Answer 2 leads
 * to `HOME`.
 */
const [FIRST, BRANCH, FAR, FAR_BOX, HOME] = [80001, 80007, 80008, 80009, 80010];
const [GAME, BATTLE] = [81003, 81006];

const stageOf = (id: number) => row('dateStage', id)!;

function suitor() {
  const { world, player } = newcomer();
  give(world, player, [{ id: POSTMAN, cnt: 1 }]);
  const on = date.handlers!;
  const at = (stageId: number) => ({ engageId: stageOf(stageId).dateId, stageId });
  return {
    world,
    player,
    next: (dateId = 1) => progressOf(player, dateId)?.nextId,
    unlock: () =>
      on.unlock_engagement_info!(world, player, new pb.cs_unlock_engagement_info({ engageId: 1 })),
    read: (stageId: number, choice = 0) =>
      on.pass_engagement_story_stage!(
        world,
        player,
        new pb.cs_pass_engagement_story_stage({ ...at(stageId), choice }),
      ),
    open: (stageId: number) =>
      on.pass_engagement_reward_stage!(world, player, new pb.cs_pass_engagement_reward_stage(at(stageId))),
    reset: (stageId: number) =>
      on.reset_engagement_stage!(world, player, new pb.cs_reset_engagement_stage(at(stageId))),
  };
}

test('a date is unlocked once, at its favour level, and its stages are played in order', () => {
  const { player, next, unlock, read, open } = suitor();
  roleOf(player, POSTMAN).favorLvl = 2;
  expect([refusal(unlock), refusal(() => read(FIRST))]).toEqual([UNMET, NOT_CURRENT]);
  roleOf(player, POSTMAN).favorLvl = 3;
  unlock();
  read(FIRST);
  read(80002);
  // 80003 is the next stage, and yet it cannot be read, because it is not a story: `currentStage`
  // checks the type as well as the position.
  const tries = [unlock, () => read(FIRST), () => read(80003), () => open(80006)];
  expect(tries.map(refusal)).toEqual([UNLOCKED, NOT_CURRENT, NOT_CURRENT, NOT_CURRENT]);
  expect(next()).toBe(80003);
});

test('an answer chooses the branch, and a reset costs leaves and gives no reward twice', () => {
  const { world, player, next, read, open, reset } = suitor();
  goToStage(world, player, BRANCH);
  // The first call sends 0 as its answer, and 3 is not among the choices. The reset fails because
  // the branch is next, but not yet passed.
  expect([() => read(BRANCH), () => read(BRANCH, 3), () => reset(BRANCH)].map(refusal)).toEqual([
    NO_ANSWER,
    NO_ANSWER,
    NOT_RESETTABLE,
  ]);
  const walkFar = () => {
    read(BRANCH, 1);
    read(FAR);
    open(FAR_BOX);
  };
  walkFar();
  expect([next(), count(player, DIARY)]).toEqual([0, 2]);

  // Leaves the player 19, one too few for a reset. The 21 given afterwards make 40, which pays for
  // exactly two resets at 20 each, so the test ends with 0.
  take(world, player, [{ id: LEAVES, cnt: count(player, LEAVES) - 19 }]);
  expect(refusal(() => reset(BRANCH))).not.toBe(0);
  give(world, player, [{ id: LEAVES, cnt: 21 }]);
  expect(refusal(() => reset(FAR))).toBe(NOT_RESETTABLE);
  reset(BRANCH);
  walkFar();
  reset(BRANCH);
  read(BRANCH, 2);
  expect([next(), count(player, DIARY), count(player, LEAVES)]).toEqual([HOME, 2, 0]);
});

test('games and battles cost stamina, and only the first win gives a reward and leads to the next stage', () => {
  const { world, player, next } = suitor();
  const battles = battleKind(BATTLE_KIND.DATE)!;
  const fight = () => battles.enter(world, player, BATTLE, { luck: 1 });
  // The `win` of dates reads only the first three arguments.
  const win = () => battles.win(world, player, BATTLE, undefined as never);
  const round = { stageId: GAME, type: GAME_SOURCE.DATE };
  goToStage(world, player, GAME);
  const clovers = count(player, STAMINA);
  expect(refusal(fight)).toBe(NOT_CURRENT);
  // Winning this game makes `BATTLE` the current stage. Without it, `fight` would be refused
  // again.
  miniGame.handlers!.mini_game_begin!(world, player, new pb.cs_mini_game_begin(round));
  miniGame.handlers!.mini_game_over!(world, player, new pb.cs_mini_game_over({ ...round, score: 3 }));
  fight();
  // The second win finds that the stage is no longer current, so it returns no items.
  expect([win().length, win().length, next(2), count(player, STAMINA)]).toEqual([2, 0, 81005, clovers - 10]);
});

test('the stages of each date form a tree on neighbouring cells, which branches only at questions', () => {
  for (const { dateId, position } of table('date').values()) {
    // `v1` is the number of a cell, counted from 1 in rows of three, and `v2` is the stage on it.
    // Cell 6 becomes column 2 and row 1, both counted from 0.
    const cells = new Map(position.map(({ v1, v2 }) => [v2, [(v1 - 1) % 3, Math.floor((v1 - 1) / 3)]]));
    const stages = [...cells.keys()].map(stageOf);
    expect(new Set(position.map(({ v1 }) => v1)).size).toBe(stages.length);
    expect(new Set(stages.map(({ stageId }) => wayBack(stageId, stageOf).at(-1))).size).toBe(1);
    // The list has one entry, so each date must have exactly one branch.
    expect(stages.filter(isBranch).map(({ type }) => type)).toEqual([DATE_STAGE.STORY]);
    for (const stage of stages) {
      const [x, y] = cells.get(stage.stageId)!;
      const following = stages
        .filter(({ require }) => require === stage.stageId)
        .map(({ stageId }) => stageId);
      expect(stage.dateId).toBe(dateId);
      // `slice` keeps one follower, so a second one after a stage without a choice makes the lists
      // differ.
      expect(following).toEqual(isBranch(stage) ? stage.choice.map(({ v3 }) => v3) : following.slice(0, 1));
      for (const [nextX, nextY] of following.map((id) => cells.get(id)!))
        expect(Math.abs(nextX - x) + Math.abs(nextY - y), `after ${stage.stageId}`).toBe(1);
    }
  }
});

/*
 * Plays mini games through the begin and over handlers and checks what they pay and when they
 * refuse. Each test gets a fresh player from `gamer`, who has already passed the required stages.
 * A round must be begun before its score is reported, because the report is matched against the
 * stored stage and type.
 */
import { expect, test } from 'vitest';
import { pb } from '#pb';
import { LEAVES, STAMINA } from '#rules/item';
import { newcomer, refusal } from '../tests/inServer';
import { hasPassed, passStage } from './adventure';
import { count, take } from './item';
import miniGame, { registerGameStages } from './miniGame';

const [NOT_REACHED, NO_GAME, NOT_BEGUN] = [1209002, 1327000, 1327001];
const [LINK, EASY_TREE, COSTLY_LINK, HARD_TREE] = [10102, 10206, 10404, 10904];
const DATE = 1;

/** A player who has passed all stages that the mini games in these tests require. */
function gamer() {
  const { world, player } = newcomer();
  for (const id of [10101, 10108, 10205, 10310, 10403, 10810, 10903]) passStage(world, player, id);
  const leaves = count(player, LEAVES);
  const on = miniGame.handlers!;
  return {
    world,
    player,
    // Counted from after the setup, so leaves that the passed stages may have given are left out.
    earned: () => count(player, LEAVES) - leaves,
    begin: (stageId: number, type = 0) =>
      on.mini_game_begin!(world, player, new pb.cs_mini_game_begin({ stageId, type })),
    over: (stageId: number, score: number, type = 0) =>
      on.mini_game_over!(world, player, new pb.cs_mini_game_over({ stageId, score, type }))!,
  };
}

test.each([
  [24, 0],
  [25, 5],
  [49, 5],
  [50, 10],
  [75, 20],
])('a score of %i pays %i leaves, only once even if it is reported again', (score, leaves) => {
  const { player, begin, over, earned } = gamer();
  begin(HARD_TREE);
  const answer = over(HARD_TREE, score);
  expect(answer).toMatchObject({
    outcome: leaves ? 1 : 0,
    rewardInfo: leaves ? [{ itemId: LEAVES, itemCnt: leaves }] : [],
  });
  // The first verdict is stored in the round, so 200 is not judged. Even a round lost with 24
  // points stays lost.
  expect(over(HARD_TREE, 200)).toEqual(answer);
  expect([earned(), hasPassed(player, HARD_TREE)]).toEqual([leaves, leaves > 0]);
});

test.each([
  [LINK, 200],
  [HARD_TREE, 600],
])('a score that nobody can reach wins nothing in stage %i', (stageId, best) => {
  const { player, begin, over } = gamer();
  begin(stageId);
  // The refusal comes before a verdict is stored, so the round stays open and the highest possible
  // score can still win it below.
  expect(refusal(() => over(stageId, best + 1))).not.toBe(0);
  expect(hasPassed(player, stageId)).toBe(false);
  expect(over(stageId, best).outcome).toBe(1);
});

test('a stage that is passed pays no second win', () => {
  const { begin, over, earned } = gamer();
  for (let round = 0; round < 2; round++) {
    begin(LINK);
    expect(over(LINK, 10).outcome).toBe(1);
  }
  // Both rounds are won, but only the first pays: 20 + 0 leaves.
  expect(earned()).toBe(20);
});

test('a game that is won with 0 points must be played for its full minute', () => {
  const { world, player, begin, over } = gamer();
  begin(EASY_TREE);
  world.clock.advance(58);
  expect([over(EASY_TREE, 0).outcome, hasPassed(player, EASY_TREE)]).toEqual([0, false]);
  // Starts the minute again. Otherwise the 58 seconds from above would count towards the next
  // report.
  begin(EASY_TREE);
  world.clock.advance(60);
  expect([over(EASY_TREE, 0).outcome, hasPassed(player, EASY_TREE)]).toEqual([1, true]);
});

test('each start costs stamina, and only started games of reached stages count', () => {
  const { world, player, begin, over } = gamer();
  expect(refusal(() => begin(10304))).toBe(NOT_REACHED);
  // This stage is reached, but has no mini game.
  expect(refusal(() => begin(10101))).toBe(NO_GAME);
  expect(refusal(() => begin(LINK, 7))).toBe(NO_GAME);
  expect(refusal(() => over(LINK, 10))).toBe(NOT_BEGUN);

  // Leaves exactly 20 stamina. The start costs 14, so the remaining 6 cannot pay for a second one.
  take(world, player, [{ id: STAMINA, cnt: count(player, STAMINA) - 20 }]);
  begin(COSTLY_LINK);
  expect(count(player, STAMINA)).toBe(6);
  expect(refusal(() => begin(COSTLY_LINK))).not.toBe(0);
  // The refused start did not replace the round of `COSTLY_LINK`, and a report must match both its
  // stage and its type.
  expect(refusal(() => over(LINK, 10))).toBe(NOT_BEGUN);
  expect(refusal(() => over(COSTLY_LINK, 10, DATE))).toBe(NOT_BEGUN);
});

test("another feature's stage is entered and won by that feature's rules", () => {
  const { begin, over, earned } = gamer();
  const won: number[] = [];
  // `win` returns true because `push` returns the new length, here 1. That makes the game pay its
  // reward.
  registerGameStages(DATE, {
    enter: () => ({ miniGameId: 3400001, vim: 0 }),
    win: (_world, _player, stageId) => won.push(stageId) > 0,
  });
  begin(84002, DATE);
  over(84002, 20, DATE);
  expect([won, earned()]).toEqual([[84002], 10]);
});

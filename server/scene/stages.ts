/*
 * Turns a stage id into a battle, and a won battle into progress and rewards. Fighting and
 * sweeping share openStage, which refuses a stage before anything is paid, and winRun, which books
 * a single win. A fight pays on entry and reaches winRun only after it is won, while a sweep pays
 * and books its wins in one call.
 */
import { BATTLE_KIND } from '#rules/scene';
import { CHALLENGES, MOST_SWEEPS } from '#rules/stage';
import { bySex } from '../account';
import { checkChapter, countWin, hasPassed, passStage, payRuns, reachedStage } from '../adventure';
import { GameError, REFUSED } from '../core/GameError';
import { row } from '../core/tables';
import type { Player, World } from '../core/World';
import { type Item, toItems } from '../item';
import { happens, type RandomState } from './dice';
import { type BattleKind, oppositionOf } from './kinds';

/** Kind of battle and daily limit of a stage, by the `activity` of its chapter. */
const BATTLES: Record<number, { kind: number; challenge?: number }> = {
  0: { kind: BATTLE_KIND.STORY },
  1: { kind: BATTLE_KIND.TRIAL, challenge: CHALLENGES.TRIALS },
  2: { kind: BATTLE_KIND.CHRONICLE, challenge: CHALLENGES.CHRONICLES },
};

/**
 * A chapter without a row is looked up as -1, which has no entry, so the result is undefined.
 * Spreading that in openStage adds no `kind`, and `enter` then refuses the stage.
 */
const battleOf = ({ chapter }: { chapter: number }) => BATTLES[row('chapterBase', chapter)?.activity ?? -1];

export function openStage(world: World, player: Player, stageId: number) {
  const stage = reachedStage(player, stageId);
  if (oppositionOf(stage).waves.length === 0) throw new GameError(REFUSED.NOT_THIS_STAGE);
  checkChapter(world, player, stage.chapter);
  return { stage, ...battleOf(stage) };
}

/**
 * Draws every reward separately, with `v3` as its chance, so one win can give several rewards or
 * none. After a fight, the dice are the state in which its last wave ended.
 */
export function winRun(world: World, player: Player, stageId: number, dice: RandomState): Item[] {
  const stage = row('stageBase', stageId)!;
  countWin(world, player, battleOf(stage)?.challenge);
  passStage(world, player, stageId);
  const { stageReward, stageRewardMale } = stage;
  const rewards = bySex(player, stageReward, stageRewardMale);
  return toItems(rewards.filter(({ v3: chance }) => happens(dice, chance)));
}

/** Rules for the battles of one kind of stages: main story, secret chronicles or trials. */
export const stageBattles = (wanted: number): BattleKind => ({
  enter(world, player, stageId) {
    const { stage, kind, challenge } = openStage(world, player, stageId);
    // Must stay before payRuns, so that asking for a stage of another kind is refused without a
    // charge.
    if (kind !== wanted) throw new GameError(REFUSED.NOT_THIS_STAGE);
    payRuns(world, player, 1, stage.vim, challenge);
    return oppositionOf(stage);
  },
  win: (world, player, stageId, last) => winRun(world, player, stageId, last.field),
});

/** Repeats a cleared stage without fighting, at the usual price. Returns the rewards of each run. */
export function sweep(
  world: World,
  player: Player,
  stageId: number,
  runs: number,
  dice: RandomState,
): Item[][] {
  const { stage, challenge } = openStage(world, player, stageId);
  if (!hasPassed(player, stageId)) throw new GameError(REFUSED.AS_TOLD, '通关1次才能快速挑战');
  if (runs < 1 || runs > MOST_SWEEPS) throw new GameError(REFUSED.AS_TOLD, `一次可以挑战1到${MOST_SWEEPS}回`);
  // One payment covers all runs. With `runs` = 3, winRun is then called three times, which counts
  // three wins and gives three separate lists.
  payRuns(world, player, runs, stage.vim, challenge);
  return Array.from({ length: runs }, () => winRun(world, player, stageId, dice));
}

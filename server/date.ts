/*
 * Leads players through dates, whose stages form a tree in the table `dateStage`. Stories, boxes,
 * unlocking and resets arrive as messages, while battles and mini games come in through the
 * `enter` and `win` registered here. Each change of progress goes through `moveOn`, which stores
 * it and tells the client. Progress holds only the last passed stage and the next one, so earlier
 * stages are found by walking back. Given rewards are kept apart from it, and therefore outlast a
 * reset.
 */
import { pb } from '#pb';
import { update } from '#proto/fields';
import { DATE_STAGE, type DateStageRow, isBranch, meetsCondition, type Suitor, wayBack } from '#rules/date';
import { GAME_SOURCE } from '#rules/miniGame';
import { BATTLE_KIND } from '#rules/scene';
import { payRuns } from './adventure';
import { feature } from './core/feature';
import { GameError } from './core/GameError';
import { row, table } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { count, give, type Item, take, toItems } from './item';
import { registerGameStages } from './miniGame';
import { findRole, roleOf } from './role';
import { oppositionOf, registerBattles } from './scene/kinds';

const NO_SUCH_DATE = 1341000;
const CONDITIONS_UNMET = 1341001;
const UNLOCKED_ALREADY = 1341002;
const NOT_CURRENT = 1341003;
const NO_ANSWER = 1341004;
const NOT_RESETTABLE = 1341005;

interface Progress {
  id: number;
  /** The last passed stage, or 0 if there is none. */
  stageId: number;
  /** The stage to play next, or 0 after the last one. */
  nextId: number;
}

const dates = playerData('dates', () => ({
  unlocked: [] as Progress[],
  /**
   * Stages whose reward was given. A player who goes back to an earlier stage can pass them again, but without a
   * reward.
   */
  paid: [] as number[],
}));

const stageRow = (id: number) => row('dateStage', id);

export const progressOf = (player: Player, dateId: number): Progress | undefined =>
  dates(player).unlocked.find(({ id }) => id === dateId);

/**
 * Only stages on the way back from the last passed one count. After a reset, those beyond the
 * branch are no longer passed.
 */
const hasPassed = (player: Player, dateId: number, stageId: number) =>
  wayBack(progressOf(player, dateId)?.stageId ?? 0, stageRow).includes(stageId);

const suitorOf = (player: Player, roleId: number): Suitor => ({
  favourLevel: roleOf(player, roleId).favorLvl,
  count: (itemId) => count(player, itemId),
  hasRole: (id) => findRole(player, id) !== undefined,
  hasPassed: (dateId, stageId) => hasPassed(player, dateId, stageId),
});

/** Returns the id of the stage after `stageId`, or 0 at the end. With 0 as `stageId`, returns the first stage. */
function stageAfter(dateId: number, stageId: number): number {
  const stages = [...table('dateStage').values()];
  // Several stages can require the same branch, and this would return just the first of them.
  // After a branch, the player's answer has to choose instead.
  return stages.find((each) => each.dateId === dateId && each.require === stageId)?.stageId ?? 0;
}

function moveOn(world: World, player: Player, progress: Progress): void {
  // Changes an existing entry in place, so a date never has two.
  const known = progressOf(player, progress.id);
  if (known) update(known, progress);
  else dates(player).unlocked.push(progress);
  world.push(player, new pb.sc_engagement_notify({ engageInfo: new pb.Engagement(progress) }));
}

const isCurrent = (player: Player, { dateId, stageId }: DateStageRow) =>
  progressOf(player, dateId)?.nextId === stageId;

function currentStage(player: Player, stageId: number, ...types: number[]): DateStageRow {
  const stage = stageRow(stageId);
  // The type matters as much as the position: without it, the message for a story could pass a
  // battle.
  if (!stage || !types.includes(stage.type) || !isCurrent(player, stage)) throw new GameError(NOT_CURRENT);
  return stage;
}

/**
 * Marks a stage as passed if it is still the current one, and moves on. Returns whether its reward has to be given,
 * which happens only once.
 */
function complete(world: World, player: Player, stage: DateStageRow): boolean {
  if (!isCurrent(player, stage)) return false;
  const { dateId, stageId } = stage;
  // Moves on before looking at `paid`, so that a stage played again after a reset still leads
  // further, only without a reward.
  moveOn(world, player, { id: dateId, stageId, nextId: stageAfter(dateId, stageId) });
  const { paid } = dates(player);
  if (paid.includes(stageId)) return false;
  paid.push(stageId);
  return true;
}

/**
 * Only returns the items. The handler for boxes gives them itself, and battles hand them back to
 * their caller.
 */
const completeForReward = (world: World, player: Player, stage: DateStageRow): Item[] =>
  complete(world, player, stage) ? toItems(stage.stageReward) : [];

function checkDate(stage: DateStageRow, dateId: number): void {
  // `currentStage` looks up the progress by the stage's own date. If the message named another
  // date, the story handler would write the progress to that one.
  if (stage.dateId !== dateId) throw new GameError(NO_SUCH_DATE);
}

registerBattles(BATTLE_KIND.DATE, {
  enter(world, player, stageId) {
    // Comes before the payment, so a refused battle costs nothing.
    const stage = currentStage(player, stageId, DATE_STAGE.BATTLE, DATE_STAGE.BOSS);
    payRuns(world, player, 1, stage.vim);
    return oppositionOf(stage);
  },
  win: (world, player, stageId) => completeForReward(world, player, stageRow(stageId)!),
});

registerGameStages(GAME_SOURCE.DATE, {
  enter: (_world, player, stageId) => currentStage(player, stageId, DATE_STAGE.GAME),
  win: (world, player, stageId) => complete(world, player, stageRow(stageId)!),
});

/**
 * Makes a stage the next one to play. If the date (a meeting with a role) that contains the stage is locked, unlocks
 * it.
 */
export function goToStage(world: World, player: Player, stageId: number): void {
  const { dateId, require } = stageRow(stageId)!;
  // Everything from this stage on stops counting as passed. For the first stage `require` is 0, so
  // 80001 gives `stageId` 0 and `nextId` 80001.
  moveOn(world, player, { id: dateId, stageId: require, nextId: stageId });
}

export default feature({
  handlers: {
    get_engagement_info: (_world, player, { roleId }) => ({
      engageInfo: dates(player)
        .unlocked.filter(({ id }) => row('date', id)?.roleId === roleId)
        .map((progress) => new pb.Engagement(progress)),
    }),
    unlock_engagement_info(world, player, { engageId }) {
      const date = row('date', engageId);
      if (!date) throw new GameError(NO_SUCH_DATE);
      // Unlocking again would overwrite the progress and send the player back to the first stage.
      if (progressOf(player, engageId)) throw new GameError(UNLOCKED_ALREADY);
      const suitor = suitorOf(player, date.roleId);
      if (!date.unlockTarget.every((each) => meetsCondition(suitor, each)))
        throw new GameError(CONDITIONS_UNMET);
      goToStage(world, player, stageAfter(engageId, 0));
    },
    pass_engagement_story_stage(world, player, { engageId, stageId, choice }) {
      const stage = currentStage(player, stageId, DATE_STAGE.STORY);
      checkDate(stage, engageId);
      // In a choice, `v2` is the answer and `v3` the stage it leads to.
      const nextId = isBranch(stage)
        ? stage.choice.find(({ v2: answer }) => answer === choice)?.v3
        : stageAfter(engageId, stageId);
      // An unknown answer gives undefined. A 0 is valid, and means that the date ends here.
      if (nextId === undefined) throw new GameError(NO_ANSWER);
      // Stories do not go through `complete`, so they give no reward and leave `paid` alone.
      moveOn(world, player, { id: engageId, stageId, nextId });
    },
    pass_engagement_reward_stage(world, player, { engageId, stageId }) {
      const stage = currentStage(player, stageId, DATE_STAGE.BOX);
      checkDate(stage, engageId);
      return { rewardInfo: give(world, player, completeForReward(world, player, stage)) };
    },
    reset_engagement_stage(world, player, { engageId, stageId }) {
      const stage = stageRow(stageId);
      if (!stage || !isBranch(stage) || !hasPassed(player, engageId, stageId))
        throw new GameError(NOT_RESETTABLE);
      // Throws if the player cannot pay, and so has to come before the progress changes.
      take(world, player, toItems(stage.resetRequire));
      goToStage(world, player, stageId);
    },
  },
});

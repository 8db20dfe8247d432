import { STAMINA } from '#rules/item';
import { CHOPPING_SECONDS, GAME_SOURCE, OUTCOME } from '#rules/miniGame';
import { isOpenAt, RESIDENT } from '#rules/opening';
import { BATTLE_KIND, FinishResult, FinishType } from '#rules/scene';
import { CHALLENGES, CHAPTERS, MOST_SWEEPS, STAGE_TYPE, VAULT_CHAPTER } from '#rules/stage';
import type { Row } from '#rules/tables';
import type { Stage } from '../adventure';
import { row } from '../core/tables';
import { powerOf, starCostOf, teamOf } from './roles';
import { FEATURE, rowsOf, type ScriptedPlayer } from './ScriptedPlayer';

type StageRow = Row<'stageBase'>;

/** Share of a stage's recommended power that the team needs before the player tries the stage. */
const LEAST_POWER = 0.75;

const chapterOf = ({ chapter }: Stage) => row('chapterBase', chapter);
const stagesOf = (activity: number) =>
  rowsOf('stageBase').filter(
    (stage) => chapterOf(stage)?.activity === activity && chapterOf(stage)?.resident !== RESIDENT.CLOSED,
  );

export const mainStages = stagesOf(CHAPTERS.MAIN_STORY);
const chronicles = stagesOf(CHAPTERS.CHRONICLES);
const trials = stagesOf(CHAPTERS.TRIALS);

export const teamPower = async (me: ScriptedPlayer): Promise<number> =>
  (await teamOf(me)).reduce((sum, role) => sum + powerOf(me, role), 0);

/**
 * Fights all waves without prayers, the skills that a player can add to a battle. Returns whether the battle was won.
 */
async function fight(me: ScriptedPlayer, pattern: number, sceneId: number): Promise<boolean> {
  if (!(await me.attempt('battle_role_pos', { pattern, sceneId }))) return false;
  for (;;) {
    await me.ask('get_enemy_role_info');
    const { result } = await me.ask('battle_finish', { type: FinishType.OVER });
    if (result !== FinishResult.NEXT_WAVE) return result === FinishResult.CLEARED;
  }
}

/** Plays a mini game with the lowest score that wins. Returns whether it was won. */
async function playGame(me: ScriptedPlayer, { id: stageId, miniGameId }: StageRow): Promise<boolean> {
  const round = { stageId, type: GAME_SOURCE.ADVENTURE };
  if (!(await me.attempt('mini_game_begin', round))) return false;
  me.wait(CHOPPING_SECONDS);
  const score = row('miniGameBase', miniGameId)!.miniGameFaile;
  return (await me.ask('mini_game_over', { ...round, score })).outcome === OUTCOME.WON;
}

async function pass(me: ScriptedPlayer, stage: StageRow, kind: number): Promise<boolean> {
  if (stage.type === STAGE_TYPE.PLOT)
    return Boolean(await me.attempt('adventure_pass_story_stage', { stageId: stage.id }));
  if (stage.miniGameId) return playGame(me, stage);
  return (await teamPower(me)) >= stage.combat * LEAST_POWER && fight(me, kind, stage.id);
}

/** Plays the stages in order, until one is too hard, too expensive or still locked. */
async function playStages(me: ScriptedPlayer, stages: readonly StageRow[], kind: number): Promise<void> {
  for (const stage of stages.filter(({ id }) => !me.passedStages.has(id))) {
    if (!(await pass(me, stage, kind))) return;
    me.passedStages.add(stage.id);
    if (stage.firstpass.length > 0) await me.ask('get_adventure_award', { stageId: stage.id });
  }
}

/** Repeats the last battle in `stages` that the player has won, as often as stamina and the daily limit allow. */
async function sweep(me: ScriptedPlayer, stages: readonly StageRow[], challenge?: number): Promise<void> {
  const stage = stages.findLast(({ id, combat }) => combat > 0 && me.passedStages.has(id));
  if (!stage) return;
  const today = challenge && (await me.ask('adventure_get_stage_counts_limit', { type: challenge }));
  const most = today ? today.totalCnt - today.passCnt : MOST_SWEEPS;
  const counts = Math.min(most, Math.floor(me.count(STAMINA) / stage.vim));
  if (counts > 0) await me.ask('adventure_challenge_stage', { stageId: stage.id, counts });
}

export async function followStory(me: ScriptedPlayer): Promise<void> {
  if (me.mayUse(FEATURE.STORY)) await playStages(me, mainStages, BATTLE_KIND.STORY);
}

/** Of today's trials, plays the one whose rewards the most roles need for their next star. */
async function takeTrial(me: ScriptedPlayer): Promise<void> {
  const costs = (await teamOf(me)).flatMap((role) => starCostOf(me, role) ?? []);
  const lack = ({ stageReward }: StageRow) =>
    costs.filter(({ v1 }) => stageReward.some((reward) => reward.v1 === v1)).length;
  const [best] = trials
    .filter((stage) => isOpenAt(chapterOf(stage)!, me.now))
    .sort((a, b) => lack(b) - lack(a));
  const stages = trials.filter(({ chapter }) => chapter === best.chapter);
  await playStages(me, stages, BATTLE_KIND.TRIAL);
  await sweep(me, stages, CHALLENGES.TRIALS);
}

async function raidVault(me: ScriptedPlayer): Promise<void> {
  const { chapterInfo } = await me.ask('get_adventure_chapter_by_id', { id: VAULT_CHAPTER });
  await fight(me, BATTLE_KIND.VAULT, chapterInfo!.stageInfo[0].stageId);
}

/** Spends the stamina that is left after the main story on other battles. */
export async function practise(me: ScriptedPlayer): Promise<void> {
  if (me.mayUse(FEATURE.VAULT)) await raidVault(me);
  if (me.mayUse(FEATURE.TRIALS)) await takeTrial(me);
  if (me.mayUse(FEATURE.CHRONICLES)) {
    await playStages(me, chronicles, BATTLE_KIND.CHRONICLE);
    await sweep(me, chronicles, CHALLENGES.CHRONICLES);
  }
  await sweep(me, mainStages);
}

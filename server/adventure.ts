import { pb } from '#pb';
import { LEAVES, STAMINA } from '#rules/item';
import { isOpenAt, RESIDENT } from '#rules/opening';
import { BY_STAGE, CHALLENGES, CHAPTERS, STAGE_STATU, STAGE_TYPE, VAULT_CHAPTER } from '#rules/stage';
import type { Row } from '#rules/tables';
import { bySex, levelOf } from './account';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import { dailyData, type Player, playerData, type World } from './core/World';
import { give, take, toItems } from './item';

const NO_STORY = 1209003;
const NOTHING_TO_CLAIM = 1209004;

export type Chapter = Row<'chapterBase'>;
export type Stage = Row<'stageBase'>;

type DailyColumn =
  | 'goldStageTime'
  | 'goldStageBuyTime'
  | `${'zhufuben' | 'miwenlu'}Times`
  | `${'shilian' | 'miwenlu'}ChallengeTimes`;
/** Columns of the table `global` with the daily numbers of free tries and of tries for sale, by type of chapters. */
const DAILY: Record<number, { free: DailyColumn; forSale: DailyColumn }> = {
  [CHALLENGES.TRIALS]: { free: 'zhufubenTimes', forSale: 'shilianChallengeTimes' },
  [CHALLENGES.CHRONICLES]: { free: 'miwenluTimes', forSale: 'miwenluChallengeTimes' },
  [CHALLENGES.VAULT]: { free: 'goldStageTime', forSale: 'goldStageBuyTime' },
};

export const progress = playerData('adventure', () => ({
  /** The `STAGE_STATU` of each passed stage, by its id. */
  stages: {} as Record<number, number>,
  /** The row of `goldStage` that the player can play next in the gold vault. */
  vaultLevel: 1,
}));

/**
 * Today's tries, by type of chapters: `used` counts the won ones, `bought` the additional ones that the player has paid
 * for.
 */
const challenges = dailyData('challenges', () => ({
  used: {} as Record<number, number>,
  bought: {} as Record<number, number>,
}));

export function hasPassed(player: Player, stageId: number): boolean {
  return stageId in progress(player).stages;
}

export const passedStages = (player: Player): number[] => Object.keys(progress(player).stages).map(Number);

/** Returns the stage's row. Throws if the player has not reached the stage yet. */
export function reachedStage(player: Player, stageId: number): Stage {
  const stage = row('stageBase', stageId);
  const chapter = stage && row('chapterBase', stage.chapter);
  const isReached =
    chapter && isOpen(player, chapter) && (!stage.require || hasPassed(player, stage.require));
  if (!isReached) throw new GameError(REFUSED.NOT_THIS_STAGE);
  return stage;
}

/** Marks a stage as passed. If it has a chest, the player can claim it once. */
export function passStage(world: World, player: Player, stageId: number): void {
  const hasChest = row('stageBase', stageId)!.firstpass.length > 0;
  progress(player).stages[stageId] ??= hasChest ? STAGE_STATU.COMPLETE : STAGE_STATU.REWARDED;
  world.emitAction(player, 'pass stage', stageId);
}

export const vaultLevelOf = (player: Player): number => progress(player).vaultLevel;

export function raiseVaultLevel(player: Player): void {
  if (row('goldStage', vaultLevelOf(player) + 1)) progress(player).vaultLevel += 1;
}

/** Throws if the chapter is locked, or closed at this time. */
export function checkChapter(world: World, player: Player, chapterId: number): void {
  const chapter = row('chapterBase', chapterId)!;
  if (!isOpen(player, chapter)) throw new GameError(REFUSED.NOT_THIS_STAGE);
  if (!isOpenAt(chapter, world.clock.now)) throw new GameError(REFUSED.AS_TOLD, '现在还不是开放时间');
}

/**
 * Takes the stamina for several runs of a stage. `challenge` is the type of the stage's chapter, if that type has a
 * daily limit on tries. Throws if too few tries are left today.
 */
export function payRuns(world: World, player: Player, runs: number, vim: number, challenge?: number): void {
  checkTriesLeft(world, player, runs, challenge);
  take(world, player, [{ id: STAMINA, cnt: vim * runs }]);
}

/** Counts a won run against today's tries. Lost battles do not count. */
export function countWin(world: World, player: Player, challenge?: number): void {
  checkTriesLeft(world, player, 1, challenge);
  if (challenge) challenges(world, player).used[challenge] = countsOf(world, player, challenge).passCnt + 1;
}

function checkTriesLeft(world: World, player: Player, runs: number, challenge?: number): void {
  if (!challenge) return;
  const { passCnt, totalCnt } = countsOf(world, player, challenge);
  if (passCnt + runs > totalCnt) throw new GameError(REFUSED.AS_TOLD, '今天的挑战次数不够了');
}

function isOpen(player: Player, { require }: Chapter): boolean {
  return require.every(({ v1, v2 }) => (v1 === BY_STAGE ? hasPassed(player, v2) : levelOf(player) >= v2));
}

function chaptersOf(player: Player, type: number): Chapter[] {
  const chapters = [...table('chapterBase').values()].filter(
    (each) => each.activity === type && each.resident !== RESIDENT.CLOSED,
  );
  if (type !== CHAPTERS.MAIN_STORY) return chapters.filter((each) => isOpen(player, each));
  // The list ends with the first locked chapter, which the client shows with a lock.
  const firstShut = chapters.findIndex((each) => !isOpen(player, each));
  return firstShut < 0 ? chapters : chapters.slice(0, firstShut + 1);
}

function stageInfo(player: Player, stageId: number): pb.stage_info {
  return new pb.stage_info({ stageId, isPass: progress(player).stages[stageId] ?? 0 });
}

function chapterInfo(player: Player, chapter: Chapter): pb.chapter_info {
  const { chapter_id: chapterId } = chapter;
  const stages = [...table('stageBase').values()].filter((stage) => stage.chapter === chapterId);
  return new pb.chapter_info({
    chapterId,
    stageInfo:
      chapterId === VAULT_CHAPTER
        ? [new pb.stage_info({ stageId: vaultLevelOf(player) })]
        : stages.map((stage) => stageInfo(player, stage.id)),
    isOpen: isOpen(player, chapter) ? 1 : 0,
  });
}

function countsOf(world: World, player: Player, type: number) {
  const daily = DAILY[type];
  if (!daily) throw new GameError(REFUSED.NO_SUCH_CHAPTERS);
  const { used, bought } = challenges(world, player);
  const buyCnt = bought[type] ?? 0;
  const limits = row('global', 1)!;
  return {
    passCnt: used[type] ?? 0,
    totalCnt: limits[daily.free] + buyCnt,
    buyCnt,
    totalBuy: limits[daily.forSale],
  };
}

export default feature({
  handlers: {
    get_adventure_open_chapter(_world, player, { type }) {
      if (type !== CHAPTERS.MAIN_STORY && type !== CHAPTERS.CHRONICLES)
        throw new GameError(REFUSED.NO_SUCH_CHAPTERS);
      return { chapterInfo: chaptersOf(player, type).map((chapter) => chapterInfo(player, chapter)) };
    },
    get_adventure_chapter_by_id(_world, player, { id }) {
      const chapter = row('chapterBase', id);
      if (!chapter) throw new GameError(REFUSED.NO_SUCH_CHAPTERS);
      return { chapterInfo: chapterInfo(player, chapter) };
    },
    adventure_pass_story_stage(world, player, { stageId }) {
      if (reachedStage(player, stageId).type !== STAGE_TYPE.PLOT) throw new GameError(NO_STORY);
      if (!hasPassed(player, stageId)) passStage(world, player, stageId);
      return { stageInfo: stageInfo(player, stageId) };
    },
    get_adventure_award(world, player, { stageId }) {
      const { stages } = progress(player);
      if (stages[stageId] !== STAGE_STATU.COMPLETE) throw new GameError(NOTHING_TO_CLAIM);
      stages[stageId] = STAGE_STATU.REWARDED;
      const { firstpass, firstpassMale } = row('stageBase', stageId)!;
      const awardInfo = give(world, player, toItems(bySex(player, firstpass, firstpassMale)));
      return { awardInfo, stageInfo: stageInfo(player, stageId) };
    },
    adventure_get_stage_counts_limit: (world, player, { type }) => countsOf(world, player, type),
    adventure_buy_stage_counts_limit(world, player, { type }) {
      const { buyCnt, totalBuy } = countsOf(world, player, type);
      if (buyCnt >= totalBuy) throw new GameError(REFUSED.NONE_LEFT);
      take(world, player, [{ id: LEAVES, cnt: row('global', 1)!.buyChallengeCost }]);
      challenges(world, player).bought[type] = buyCnt + 1;
      return countsOf(world, player, type);
    },
  },
  advanced(_world, player) {
    for (const { id, chapter } of table('stageBase').values()) {
      if (row('chapterBase', chapter)?.activity === CHAPTERS.MAIN_STORY)
        progress(player).stages[id] = STAGE_STATU.REWARDED;
    }
  },
});

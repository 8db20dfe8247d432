/*
 * Handles a date's stage according to its type. Story and box stages each send a request and wait
 * for the reply, while a game stage sends nothing here and passes the stage id on to the game's
 * module. A stage of another type is ignored.
 */
import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import * as net from '#core/net/net';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { DATE_STAGE, type DateStageRow, isBranch } from '#rules/date';
import { GAME_SOURCE } from '#rules/miniGame';

/**
 * Plays the story or the game of a date's stage, or opens its box. The server sends the new progress in another
 * message.
 */
export async function playStage(stage: DateStageRow): Promise<void> {
  if (stage.type === DATE_STAGE.STORY) await tellStory(stage);
  else if (stage.type === DATE_STAGE.BOX) await openBox(stage);
  else if (stage.type === DATE_STAGE.GAME) startGame(stage);
}

async function tellStory(stage: DateStageRow): Promise<void> {
  const { dateId: engageId, stageId, movie } = stage;
  const answers = await new Promise<number[]>((over) =>
    AnimateMovieManager.showAnimateMovie(String(movie[0].v2), null, over),
  );
  if (isBranch(stage) && answers.length === 0) {
    // The player skipped the story before its choice, so the stage is not passed.
    alert.showFWords('故事里有个选择在等你，选好才能继续约会哦~');
    return;
  }
  // A first answer of 0 is sent as 1. Later answers are not used, and a story that has no branch
  // and gave no answers leaves `choice` undefined.
  const choice = answers.length > 0 ? answers[0] + 1 : undefined;
  await net.sendAndWait(new pb.cs_pass_engagement_story_stage({ engageId, stageId, choice }));
}

async function openBox({ dateId: engageId, stageId }: DateStageRow): Promise<void> {
  const { rewardInfo } = await net.sendAndWait(new pb.cs_pass_engagement_reward_stage({ engageId, stageId }));
  // The reply still succeeds when there is nothing to give, and an empty list is shown as a box
  // that was already opened.
  if (rewardInfo.length > 0) alert.showReward(GoodsInfo.createArray(rewardInfo), '获得奖励！');
  else alert.showFWords('这份礼物已经收下过啦');
}

function startGame({ stageId, miniGameId }: DateStageRow): void {
  const { gameUrl } = xls.get('miniGameBase').get(miniGameId)!;
  ModuleManager.closeModuleByName('roleChain2');
  void ModuleManager.openUnchecked(gameUrl, { stageId, type: GAME_SOURCE.DATE });
}

import * as alert from '#clientCore/alert/alert';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { SceneManager } from '#clientCore/scene/SceneManager';
import { AnimateMovieManager } from '#clientCore/story/AnimateMovieManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { askWithRetry } from '#core/net/lostReply';
import * as net from '#core/net/net';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { pb } from '#pb';
import { BATTLE_KIND } from '#rules/scene';
import { CHALLENGES, CHAPTERS } from '#rules/stage';
import { ChapterInfo } from './ChapterInfo';
import { type CountInfo, CountPool } from './CountPool';
import { STAGE_TYPE, type StageInfo } from './StageInfo';

declare module '#core/event/EventManager' {
  interface GlobalEvents {
    [globalEvent.ADVENTURE_STAGE_INFO_UPDATE]: [stageId: number];
  }
}

const BEFORE_BATTLE = 1;
/** Tells a mini-game that it belongs to an adventure stage, not to a date with a character. */
const ADVENTURE_GAME = 0;

/** Chapters of the main story and of the secret chronicles, as last received from the server. */
export class AdventureManager {
  private static _instance?: AdventureManager;
  private readonly mainChapters = new ChapterList();
  private readonly chronicles = new ChapterList();
  private readonly chronicleCounts = new CountPool(CHALLENGES.CHRONICLES);

  static get instance(): AdventureManager {
    AdventureManager._instance ??= new AdventureManager();
    return AdventureManager._instance;
  }

  private constructor() {
    EventManager.on('reconnected', this, this.catchUp);
  }

  static checkIsMWLChapter(chapterId: number): boolean {
    return chapterId >= 199 && chapterId < 300;
  }

  async loadXml(): Promise<void> {
    await Promise.all([xls.load('chapterBase'), xls.load('stageBase'), xls.load('miniGameBase')]);
  }

  /** Reloads the chapters. All `ChapterInfo` objects are replaced by new ones. */
  async updateAllByType(type: number): Promise<void> {
    if (type === CHAPTERS.MAIN_STORY) await this.updateChapters(type, this.mainChapters);
    if (type === CHAPTERS.CHRONICLES) {
      await this.updateChapters(type, this.chronicles);
      await this.chronicleCounts.update();
    }
  }

  getOneChaperInfo(chapterId: number): ChapterInfo | null {
    return this.mainChapters.get(chapterId);
  }

  getAllChapterInfos(): ChapterInfo[] {
    return this.mainChapters.getValues();
  }

  getOneStageInfo(stageId: number): StageInfo | undefined {
    const chapter = this.getOneChaperInfo(Number(String(stageId).slice(0, 3)));
    return chapter?.stageInfos.find((stage) => stage.id === stageId);
  }

  getOneMwlChapterInfo(chapterId: number): ChapterInfo | null {
    return this.chronicles.get(chapterId);
  }

  getMwlCntInfo(): CountInfo {
    return this.chronicleCounts.info;
  }

  buyMwlTimes(): Promise<void> {
    return this.chronicleCounts.buy();
  }

  /** Starts a stage: its battle, its story or its mini-game. Callers check first whether the player may play it. */
  async gotoStage(stage: StageInfo): Promise<void> {
    const { id: stageId, xlsData: row } = stage;
    if (!row) return;
    if (row.type === STAGE_TYPE.PLOT) {
      const [story] = row.movie;
      if (story)
        AnimateMovieManager.showAnimateMovie(String(story.v2), this, () => void this.passStory(stage));
    } else if (row.type === STAGE_TYPE.GAME) {
      const gameUrl = xls.get('miniGameBase').get(row.miniGameId)?.gameUrl;
      if (!gameUrl) return;
      const game = await ModuleManager.openUnchecked(gameUrl, { stageId, type: ADVENTURE_GAME });
      game.once(Events.CLOSE, this, () => announce(stageId));
    } else if (stage.isBattle) {
      const kind = AdventureManager.checkIsMWLChapter(row.chapter)
        ? BATTLE_KIND.CHRONICLE
        : BATTLE_KIND.STORY;
      await SceneManager.ins.enter(kind, stageId, row.movie.find(({ v1 }) => v1 === BEFORE_BATTLE)?.v2);
    }
  }

  /** Reports to the server that the player has seen a stage's story, which passes the stage. */
  async passStory(stage: StageInfo): Promise<void> {
    const request = new pb.cs_adventure_pass_story_stage({ stageId: stage.id });
    const { stageInfo } = await askWithRetry(request, stage.id);
    this.updateOneStageInfo(stageInfo!);
    guide.reportAction('adventureAnimateMoviePlayOver');
  }

  /** Claims the reward of a passed stage. */
  async getReward(stage: StageInfo): Promise<void> {
    const reply = await net.sendAndWait(new pb.cs_get_adventure_award({ stageId: stage.id }));
    alert.showReward(GoodsInfo.createArray(reply.awardInfo));
    this.updateOneStageInfo(reply.stageInfo!);
    announce(stage.id);
  }

  /**
   * Collects the rewards of a cleared stage without a battle, `counts` times. Returns the rewards of each run, or
   * undefined if the request failed.
   */
  async sweepMwlStage(stageId: number, counts: number): Promise<pb.challengeAward[] | undefined> {
    const request = new pb.cs_adventure_challenge_stage({ stageId, counts });
    const reply = await net.sendAndWait(request).catch(() => null);
    return reply?.awardList;
  }

  updateOneStageInfo(record: pb.stage_info): void {
    const stage = this.getOneStageInfo(record.stageId);
    if (!stage) return;
    stage.updateSrvData(record);
    // Passing a boss may unlock the next chapter, so load the whole list again.
    if (stage.type === STAGE_TYPE.BOSS) void this.updateAllByType(CHAPTERS.MAIN_STORY);
    else announce(stage.id);
  }

  /**
   * Reloads the chapters after a lost connection, because passed stages unlock features and the guide waits for them.
   */
  private async catchUp(): Promise<void> {
    if (this.mainChapters.length > 0) await this.updateAllByType(CHAPTERS.MAIN_STORY);
  }

  private async updateChapters(type: number, chapters: ChapterList): Promise<void> {
    const order = ++chapters.lastRequest;
    const request = new pb.cs_get_adventure_open_chapter({ type });
    const reply = await net.sendAndWait(request).catch(() => null);
    if (!reply || order < chapters.lastShown) return;
    chapters.lastShown = order;
    const known = chapters.passedStages();
    for (const chapter of reply.chapterInfo) chapters.add(chapter.chapterId, new ChapterInfo(chapter));
    // Announce every stage that was not known as passed before. The server sends no message when a mini-game passes a
    // stage, and after a failed first request, no stages are known at all.
    for (const id of chapters.passedStages()) if (!known.includes(id)) announce(id);
  }
}

/**
 * Chapters of one type, in the order in which they first arrived. Requests are numbered. Replies older than `lastShown`
 * are ignored.
 */
class ChapterList extends HashMap<ChapterInfo> {
  lastRequest = 0;
  lastShown = 0;

  passedStages(): number[] {
    const stages = this.getValues().flatMap((chapter) => chapter.stageInfos);
    return stages.filter((stage) => stage.isPassed).map((stage) => stage.id);
  }
}

function announce(stageId: number): void {
  EventManager.event(globalEvent.ADVENTURE_STAGE_INFO_UPDATE, stageId);
}

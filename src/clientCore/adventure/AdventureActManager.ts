import { SceneManager } from '#clientCore/scene/SceneManager';
import * as net from '#core/net/net';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { BATTLE_KIND } from '#rules/scene';
import { CHALLENGES } from '#rules/stage';
import { ChapterInfo } from './ChapterInfo';
import { type CountInfo, CountPool } from './CountPool';
import type { StageInfo } from './StageInfo';

/** The trials and the gold vault. A chapter is fetched when the player opens it, and kept for that visit. */
export class AdventureActManager {
  static readonly instance = new AdventureActManager();
  private chapters = new HashMap<ChapterInfo>();
  private readonly trialCounts = new CountPool(CHALLENGES.TRIALS);
  private readonly vaultCounts = new CountPool(CHALLENGES.VAULT);

  loadXml(): Promise<void> {
    return xls.load('goldStage');
  }

  /** Asks for the day's counts; the chapters come one by one. */
  async reqAllActChatperInfo(): Promise<void> {
    await this.trialCounts.update();
    await this.vaultCounts.update();
  }

  async reqOneActInfo(id: number): Promise<void> {
    // A reply that comes after the visit's end goes to that visit's chapters, not to the next one's.
    const { chapters } = this;
    if (chapters.has(id)) return;
    const { chapterInfo } = await net.sendAndWait(new pb.cs_get_adventure_chapter_by_id({ id }));
    chapters.add(id, new ChapterInfo(chapterInfo!));
  }

  getOneActChapterInfo(id: number): ChapterInfo | null {
    return this.chapters.get(id);
  }

  clearActInfos(): void {
    this.chapters = new HashMap();
  }

  getCntInfo(): CountInfo {
    return this.trialCounts.info;
  }

  getMoneyCntInfo(): CountInfo {
    return this.vaultCounts.info;
  }

  buyTimes(): Promise<void> {
    return this.trialCounts.buy();
  }

  buyMoneyTimes(): Promise<void> {
    return this.vaultCounts.buy();
  }

  /** Starts a trial's battle. No story comes before it. */
  gotoStage(stage: StageInfo): Promise<void> {
    return SceneManager.ins.enter(BATTLE_KIND.TRIAL, stage.id);
  }
}

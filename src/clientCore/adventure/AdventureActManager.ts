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

/**
 * Chapters of the trials and the gold vault, two kinds of battles beside the main story. A chapter is loaded when the
 * player opens it, and kept until the screen closes.
 */
export class AdventureActManager {
  static readonly instance = new AdventureActManager();
  private chapters = new HashMap<ChapterInfo>();
  private readonly trialCounts = new CountPool(CHALLENGES.TRIALS);
  private readonly vaultCounts = new CountPool(CHALLENGES.VAULT);

  loadXml(): Promise<void> {
    return xls.load('goldStage');
  }

  /** Loads today's challenge counts. Chapters are loaded one at a time by `reqOneActInfo`. */
  async reqAllActChatperInfo(): Promise<void> {
    await this.trialCounts.update();
    await this.vaultCounts.update();
  }

  async reqOneActInfo(id: number): Promise<void> {
    // `clearActInfos` may replace the map before the reply arrives. A late reply must not be stored in the new map.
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

  /** Starts a trial's battle, without a story before it. */
  gotoStage(stage: StageInfo): Promise<void> {
    return SceneManager.ins.enter(BATTLE_KIND.TRIAL, stage.id);
  }
}

import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { STAGE_STATU, STAGE_TYPE, StageInfo } from './StageInfo';

/** A chapter and its stages, the boss last. */
export class ChapterInfo {
  readonly xlsData: xls.Row<'chapterBase'>;
  readonly stageInfos: StageInfo[];

  constructor(readonly srvData: pb.chapter_info) {
    this.xlsData = xls.get('chapterBase').get(srvData.chapterId)!;
    this.stageInfos = srvData.stageInfo.map((stage) => new StageInfo(stage));
  }

  get id(): number {
    return this.srvData.chapterId;
  }

  /** Index of the first stage that is not passed yet, or -1. */
  get nowStageIdx(): number {
    return this.stageInfos.findIndex((stage) => stage.state === STAGE_STATU.NO_COMPLETE);
  }

  get isAllStageComplete(): boolean {
    return this.nowStageIdx < 0;
  }

  get getAllStageReward(): boolean {
    return this.stageInfos.every((stage) => stage.state === STAGE_STATU.REWARDED);
  }

  get bossStageStatu(): number {
    return this.boss?.state ?? STAGE_STATU.NO_COMPLETE;
  }

  /** Id of the monster that is shown as the boss, or 1 if the chapter has none. */
  get bossId(): number {
    return this.boss?.xlsData?.display ?? 1;
  }

  get plots(): string[] {
    return this.stageInfos.map((stage) => stage.xlsData?.plot ?? '').filter(Boolean);
  }

  private get boss(): StageInfo | undefined {
    const boss = this.stageInfos.find((stage) => stage.type === STAGE_TYPE.BOSS);
    if (!boss) console.warn(`chapter ${this.id} has no boss`);
    return boss;
  }
}

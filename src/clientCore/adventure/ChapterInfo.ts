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

  /** The place of the first stage not passed, -1 when there is none. */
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

  /** The monster to show as the boss, 1 when there is none. */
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

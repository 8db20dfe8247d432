import { bySex } from '#clientCore/data/rewardsOf';
import type * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { type BadgeRow, pointsEarned, stepsClaimed } from '#rules/collection';

/** A series of badges, and the player's progress in it. */
export class CoBadgeInfo {
  /** Index of the next step to claim, or of the last step if all are claimed. */
  readonly currStep: number;

  constructor(
    readonly srvData: pb.badgeCollect,
    readonly xlsData: BadgeRow,
  ) {
    this.currStep = Math.min(stepsClaimed(xlsData, srvData.rewardStep), xlsData.achievementNeeds.length - 1);
  }

  get id(): number {
    return this.xlsData.achievementId;
  }

  get type(): number {
    return this.xlsData.achievementType;
  }

  get isComplete(): boolean {
    return this.srvData.rewardStep === this.xlsData.achievementNeeds.at(-1);
  }

  get progress(): { now: number; total: number } {
    const total = this.xlsData.achievementNeeds[this.currStep];
    return { now: Math.min(this.srvData.step, total), total };
  }

  get nowHaveReward(): boolean {
    const { now, total } = this.progress;
    return !this.isComplete && now === total;
  }

  get reward(): xls.pair {
    const { achi_f_Reward, achi_m_Reward } = this.xlsData;
    return bySex(achi_f_Reward, achi_m_Reward)[this.currStep];
  }

  get point(): number {
    return this.xlsData.achievementPoint[this.currStep];
  }

  get des(): string {
    return this.xlsData.achievementDes.replace('#', String(this.progress.total));
  }

  get totalGetPoint(): number {
    return pointsEarned(this.xlsData, this.srvData.rewardStep);
  }
}

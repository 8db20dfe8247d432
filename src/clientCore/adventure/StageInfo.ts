import { expectedRewards } from '#clientCore/data/expectedRewards';
import { bySex, type Item, toItems } from '#clientCore/data/rewardsOf';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { STAGE_STATU, STAGE_TYPE } from '#rules/stage';

export { STAGE_STATU, STAGE_TYPE } from '#rules/stage';

/** One stage. Updates change this object, so that screens which keep it see the new state. */
export class StageInfo {
  readonly xlsData: xls.Row<'stageBase'> | null;

  constructor(readonly srvData: pb.stage_info) {
    this.xlsData = xls.get('stageBase').get(srvData.stageId);
  }

  get id(): number {
    return this.srvData.stageId;
  }

  get state(): number {
    return this.srvData.isPass;
  }

  get type(): number | undefined {
    return this.xlsData?.type;
  }

  get chatperId(): number | undefined {
    return this.xlsData?.chapter;
  }

  get isPassed(): boolean {
    return this.state !== STAGE_STATU.NO_COMPLETE;
  }

  get isBattle(): boolean {
    return this.type === STAGE_TYPE.NORMAL || this.type === STAGE_TYPE.BOSS;
  }

  /** Items in the stage's chest. If the chest is already claimed, the items that the player got. */
  get firstRewards(): Item[] {
    const reward = toItems(this.xlsData?.[bySex('firstpass', 'firstpassMale')] ?? []);
    return this.state === STAGE_STATU.REWARDED ? reward : expectedRewards(reward);
  }

  /** Items that the player can get with each win. */
  get runRewards(): xls.triple[] {
    return this.xlsData?.[bySex('stageReward', 'stageRewardMale')] ?? [];
  }

  updateSrvData(newer: pb.stage_info): void {
    Object.assign(this.srvData, newer);
  }
}

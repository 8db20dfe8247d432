import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import type { CommonGoodsRow } from '#rules/commonShop';
import { BaseBuild } from '#rules/family';
import { isLimited, lockOf, saleOf } from '#rules/goods';

/** A row, and how it stands for the player. */
export class CommonSingleData {
  readonly isNumLimit: boolean;
  readonly isTimeLimit: boolean;
  /** Seconds; 0 for goods that are always sold. */
  readonly endTime: number;

  constructor(readonly xlsData: CommonGoodsRow) {
    this.isNumLimit = isLimited(xlsData);
    this.isTimeLimit = xlsData.timeLimit !== '';
    this.endTime = saleOf(xlsData)[1] ?? 0;
  }

  /** Why it is not sold yet; empty when it is. The family may raise its shop meanwhile. */
  get lockText(): string {
    return lockOf(this.xlsData, FamilyMgr.ins.getBuildLevel(BaseBuild.SHOP), LocalInfo.userLv);
  }

  get isLock(): boolean {
    return this.lockText !== '';
  }
}

import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import type { CommonGoodsRow } from '#rules/commonShop';
import { BaseBuild } from '#rules/family';
import { isLimited, lockOf, saleOf } from '#rules/goods';

/** A row as it stood for the player when the shop opened. */
export class CommonSingleData {
  /** Why it is not sold yet; empty when it is. */
  readonly lockText: string;
  readonly isLock: boolean;
  readonly isNumLimit: boolean;
  readonly isTimeLimit: boolean;
  /** Seconds; 0 for goods that are always sold. */
  readonly endTime: number;

  constructor(readonly xlsData: CommonGoodsRow) {
    this.lockText = lockOf(xlsData, FamilyMgr.ins.getBuildLevel(BaseBuild.SHOP), LocalInfo.userLv);
    this.isLock = this.lockText !== '';
    this.isNumLimit = isLimited(xlsData);
    this.isTimeLimit = xlsData.timeLimit !== '';
    this.endTime = saleOf(xlsData)[1] ?? 0;
  }
}

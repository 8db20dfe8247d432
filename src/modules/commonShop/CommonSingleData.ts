import { LocalInfo } from '#clientCore/data/LocalInfo';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import type { CommonGoodsRow } from '#rules/commonShop';
import { BaseBuild } from '#rules/family';
import { isLimited, lockOf, saleOf } from '#rules/goods';

/** A row of the shop's table, with its state for the player. */
export class CommonSingleData {
  readonly isNumLimit: boolean;
  readonly isTimeLimit: boolean;
  /** When the sale ends, in seconds; 0 if it never does. */
  readonly endTime: number;

  constructor(readonly xlsData: CommonGoodsRow) {
    this.isNumLimit = isLimited(xlsData);
    this.isTimeLimit = xlsData.timeLimit !== '';
    this.endTime = saleOf(xlsData)[1] ?? 0;
  }

  /**
   * The reason why the goods are not sold yet; empty if they are. It may change while the shop is open, as the family
   * can upgrade its shop.
   */
  get lockText(): string {
    return lockOf(this.xlsData, FamilyMgr.ins.getBuildLevel(BaseBuild.SHOP), LocalInfo.userLv);
  }

  get isLock(): boolean {
    return this.lockText !== '';
  }
}

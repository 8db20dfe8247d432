import { ServerManager } from '#clientCore/channel/ServerManager';
import { bySex } from '#clientCore/data/rewardsOf';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { RechargeManager } from './RechargeManager';

/** A small offer, with its countdown and how often the player has seen it. */
export class LittleRechargeInfo {
  readonly xlsInfo: xls.Row<'rechargeLimit'>;

  constructor(readonly srvInfo: pb.littlePayLimit) {
    this.xlsInfo = xls.get('rechargeLimit').get(srvInfo.limitID)!;
  }

  /** Remaining seconds. 0 before the countdown starts, negative after its end. */
  get leftTime(): number {
    const { timeStamp } = this.srvInfo;
    return timeStamp === 0 ? 0 : this.xlsInfo.limitTime * 60 - (ServerManager.curServerTime - timeStamp);
  }

  get canShow(): boolean {
    if (this.srvInfo.happenTimes >= this.xlsInfo.ejectLimit.v2) return false;
    return this.srvInfo.timeStamp === 0 || this.leftTime > 0;
  }

  get isCounting(): boolean {
    return this.leftTime > 0;
  }

  get rewards(): xls.pair[] {
    const product = RechargeManager.getShopInfo(this.xlsInfo.shopId);
    return product ? bySex(product.rewardFamale, product.rewardMale) : [];
  }
}

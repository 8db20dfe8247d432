import { ServerManager } from '#clientCore/channel/ServerManager';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';

/** An orb that gathers elf energy by itself, until it is full. */
export class SpriteBuildQueueInfo {
  constructor(readonly srvInfo: pb.spiritInfo) {}

  get id(): number {
    return this.srvInfo.id;
  }

  get total(): number {
    return this.srvInfo.total;
  }

  /** What the orb holds now. */
  get num(): number {
    const { remain, total, updateTime } = this.srvInfo;
    const elapsed = ServerManager.curServerTime - updateTime;
    return Math.min(remain + Math.floor(elapsed / this.addTime), total);
  }

  /** Seconds that a point takes. */
  private get addTime(): number {
    return xls.get('global').getValues()[0].fairyPower.v2;
  }
}

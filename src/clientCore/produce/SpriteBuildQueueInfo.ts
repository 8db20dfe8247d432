import { ServerManager } from '#clientCore/channel/ServerManager';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { energyOf, secondsToNextPoint } from '#rules/elfEnergy';

/** An orb that slowly fills with elf energy. */
export class SpriteBuildQueueInfo {
  constructor(readonly srvInfo: pb.spiritInfo) {}

  get id(): number {
    return this.srvInfo.id;
  }

  get total(): number {
    return this.srvInfo.total;
  }

  /** Energy in the orb now. */
  get num(): number {
    return energyOf(this.srvInfo, ServerManager.curServerTime, this.addTime);
  }

  get isFull(): boolean {
    return this.num >= this.total;
  }

  /** Time in seconds until the next point of energy. */
  get restTimeToAdd(): number {
    return secondsToNextPoint(this.srvInfo, ServerManager.curServerTime, this.addTime);
  }

  /** Time in seconds between two points of energy. */
  private get addTime(): number {
    return xls.get('global').getValues()[0].fairyPower.v2;
  }
}

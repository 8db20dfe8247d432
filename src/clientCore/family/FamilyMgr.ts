import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MapManager } from '#clientCore/map/MapManager';
import type { pb } from '#pb';

const FAMILY_MAP = 2;

/** The player's family. */
export class FamilyMgr {
  static readonly ins = new FamilyMgr();

  /** Empty without a family. */
  get familyId(): string {
    return LocalInfo.srvUserInfo?.familyId ?? '';
  }

  enterFamily(): Promise<void> {
    return MapManager.enterFamily(this.familyId, FAMILY_MAP);
  }

  initBuilds(_builds: readonly pb.Build[]): void {}
}

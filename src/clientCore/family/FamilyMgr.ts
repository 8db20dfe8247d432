import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapManager } from '#clientCore/map/MapManager';
import { RedPoint } from '#core/util/RedPoint';
import type { pb } from '#pb';

const FAMILY_MAP = 2;
const DONATION_POINT = 801;

/** The player's family. */
export class FamilyMgr {
  static readonly ins = new FamilyMgr();

  /** Empty without a family. */
  get familyId(): string {
    return LocalInfo.srvUserInfo?.familyId ?? '';
  }

  /** Leads to the family's map, or, without a family, to where one is found. */
  async openFamily(): Promise<void> {
    if (this.familyId) await this.enterFamily();
    else await ModuleManager.open('familyAc.FamilyAcModule');
  }

  enterFamily(): Promise<void> {
    return MapManager.enterFamily(this.familyId, FAMILY_MAP);
  }

  /** Clears up once the player is no longer in the family. */
  leaveFamily(): void {
    void RedPoint.reqRedPointRefresh(DONATION_POINT);
    if (MapInfo.isSelfFamily) {
      DialogMgr.ins.closeAllDialog();
      ModuleManager.closeModuleByName('family');
      void MapManager.enterHome(LocalInfo.uid);
    }
    Object.assign(LocalInfo.srvUserInfo!, { familyId: '', familyName: '' });
  }

  initBuilds(_builds: readonly pb.Build[]): void {}
}

import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapManager } from '#clientCore/map/MapManager';
import { BuildingUpgradeConf } from '#clientCore/produce/BuildingUpgradeConf';
import { RedPoint } from '#core/util/RedPoint';
import * as xls from '#core/xls/xls';
import type { pb } from '#pb';

const FAMILY_MAP = 2;
const DONATION_POINT = 801;
const TREE = 499995;

/** The player's family. */
export class FamilyMgr {
  static readonly ins = new FamilyMgr();
  treeLv = 0;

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

  initBuilds(builds: readonly pb.Build[]): void {
    const tree = builds.find(({ buildId }) => buildId === TREE);
    this.treeLv = this.calculateBuildLv(TREE, tree?.attrs?.fAttrs?.donate ?? 0);
  }

  /** The level to which so many donations have raised a building. The tree holds the others back. */
  calculateBuildLv(id: number, experience: number): number {
    const levels =
      BuildingUpgradeConf.getUpgradeInfos(xls.get('manageBuildingId').get(id)!.buildingType) ?? [];
    const reached = levels.find(({ item }) => item[0].v2 > experience) ?? levels.at(-1);
    const level = reached?.level ?? 0;
    return id === TREE ? level : Math.min(level, this.treeLv);
  }
}

import { LocalInfo } from '#clientCore/data/LocalInfo';
import { groupBy } from '#core/util/groupBy';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';

type Level = xls.Row<'manageBuildingUpdate'>;

/** Table rows for the levels of each type of building. */
export class BuildingUpgradeConf {
  private static buildingUpgradeInfoHashMap = new HashMap<Level[]>();

  static initBuildUpgradeInfo(): void {
    const levels = xls.get('manageBuildingUpdate').getValues();
    BuildingUpgradeConf.buildingUpgradeInfoHashMap = groupBy(levels, (level) => level.buildingTypeId);
    console.log('建筑升级表数据初始化完成！');
  }

  static getUpgradeInfos(type: number | string): Level[] | null {
    return BuildingUpgradeConf.buildingUpgradeInfoHashMap.get(type);
  }

  /**
   * Returns the table row for a level of a type of building, or null if there is none. `level` is the row's position,
   * counted from 1. The row's own `level` can differ, because some types begin at level 0.
   */
  static getCurUpgradeInfoByTypeAndLevel(type: number | string, level: number): Level | null {
    return BuildingUpgradeConf.getUpgradeInfos(type)?.[level - 1] ?? null;
  }

  static getNextUpgradeInfoByTypeAndLevel(type: number | string, level: number): Level | null {
    return BuildingUpgradeConf.getCurUpgradeInfoByTypeAndLevel(type, level + 1);
  }

  static getMaxLevel(type: number | string): number {
    return BuildingUpgradeConf.getUpgradeInfos(type)?.length ?? 0;
  }

  /** Returns the row of a type for the current level of the player's spirit tree. */
  static getGodTreeInfo(type: number | string): Level | null {
    const level = Math.min(LocalInfo.treeLv, BuildingUpgradeConf.getMaxLevel(type));
    return BuildingUpgradeConf.getCurUpgradeInfoByTypeAndLevel(type, level);
  }
}

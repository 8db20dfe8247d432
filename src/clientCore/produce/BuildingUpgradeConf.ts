import { LocalInfo } from '#clientCore/data/LocalInfo';
import { groupBy } from '#core/util/groupBy';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';

declare module '#core/xls/xls' {
  interface Tables {
    manageBuildingId: {
      buildingId: number;
      name: string;
      captions: string;
      /** 1 workshop, 2 flower, 3 decoration, 4 spirit tree, 5 family building, 6 family decoration */
      type: number;
      /** 1 land, 2 water, 3 sky */
      mapArea: number;
      /** The group of its levels in `manageBuildingUpdate`. */
      buildingType: number;
      unlock1Formula: number;
      /** Row and column offsets of the cells it stands on. */
      blockPosArr: xls.pair[];
      offsetPos: { x: number; y: number };
      reverseOffsetPos: { x: number; y: number };
      reverseFlag: number;
    };
    manageBuildingFormula: {
      formulaId: number;
      outputItem: number;
      material: xls.pair[];
      timeS: number;
    };
    manageBuildingUpdate: {
      id: number;
      buildingTypeId: number;
      level: number;
      item: xls.pair[];
      energy: number;
      stackLimit: number;
      efficiency: number;
      /** {1 the player's or 2 the spirit tree's, level} */
      limit: xls.pair;
      plantLimit: number;
      desc: string;
    };
  }
}

type Level = xls.Row<'manageBuildingUpdate'>;

/** The levels of every kind of building that can be upgraded. */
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

  /** The row at that place in its group, counted from 1; null outside the group. */
  static getCurUpgradeInfoByTypeAndLevel(type: number | string, level: number): Level | null {
    return BuildingUpgradeConf.getUpgradeInfos(type)?.[level - 1] ?? null;
  }

  static getNextUpgradeInfoByTypeAndLevel(type: number | string, level: number): Level | null {
    return BuildingUpgradeConf.getCurUpgradeInfoByTypeAndLevel(type, level + 1);
  }

  static getMaxLevel(type: number | string): number {
    return BuildingUpgradeConf.getUpgradeInfos(type)?.length ?? 0;
  }

  /** The row for the level of the player's spirit tree. */
  static getGodTreeInfo(type: number | string): Level | null {
    const level = Math.min(LocalInfo.treeLv, BuildingUpgradeConf.getMaxLevel(type));
    return BuildingUpgradeConf.getCurUpgradeInfoByTypeAndLevel(type, level);
  }
}

import { ScienceTreeManager } from '#clientCore/scienceTree/ScienceTreeManager';
import { groupBy } from '#core/util/groupBy';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { withBonuses } from '#rules/bonus';
import { flowerLevel, growth, levelRow } from '#rules/growth';
import { LAND, WATER } from '#rules/mapGround';
import { SCIENCE } from '#rules/scienceTree';

type Level = xls.Row<'flowerGrow'>;

/** Levels of each kind of flower. `count` is always the number of times that the player has harvested that kind. */
export class FlowerGrowConf {
  private static flowerGrowHashMap = new HashMap<Level[]>();

  static setUp(): void {
    const levels = xls.get('flowerGrow').getValues();
    FlowerGrowConf.flowerGrowHashMap = groupBy(levels, (level) => level.buildingTypeId);
  }

  static getFlowerLevel(flowerId: number, count: number): number {
    return flowerLevel(FlowerGrowConf.levelsOf(flowerId), count);
  }

  static getFlowerMaxLevel(flowerId: number): number {
    return FlowerGrowConf.levelsOf(flowerId).length;
  }

  static getFlowerMaxGrowNum(flowerId: number, count: number): number {
    return FlowerGrowConf.getFlowerMaxGrowNumByLevel(
      flowerId,
      FlowerGrowConf.getFlowerLevel(flowerId, count),
    );
  }

  static getFlowerMaxGrowNumByLevel(flowerId: number, level: number): number {
    return levelRow(FlowerGrowConf.levelsOf(flowerId), level).stackLimit;
  }

  /** The largest harvest of one flower, including bonuses from the science tree. */
  static getFlowerMax(flowerId: number, count: number): number {
    const area = xls.get('manageBuildingId').get(flowerId)?.mapArea;
    const { ins: tree } = ScienceTreeManager;
    return withBonuses(
      FlowerGrowConf.getFlowerMaxGrowNum(flowerId, count),
      area === WATER ? tree.increment(SCIENCE.MORE_WATER_FLOWERS) : 0,
      area === LAND ? tree.increment(SCIENCE.MORE_LAND_FLOWERS) : 0,
      tree.increment(SCIENCE.MORE_FLOWERS),
    );
  }

  static getSpeedUpEfficiency(flowerId: number, count: number): number {
    return FlowerGrowConf.getEfficiencyByLevel(flowerId, FlowerGrowConf.getFlowerLevel(flowerId, count));
  }

  static getEfficiencyByLevel(flowerId: number, level: number): number {
    return levelRow(FlowerGrowConf.levelsOf(flowerId), level).efficiency;
  }

  /**
   * Time in seconds from planting until the flower is ripe, without bonuses from the science tree and the VIP level.
   */
  static getGrowTimeByLevel(flowerId: number, level: number): number {
    const { growUp } = xls.get('flowerPlant').get(flowerId)!;
    return growth(growUp, 0, FlowerGrowConf.getEfficiencyByLevel(flowerId, level), 0, 0).totalTime;
  }

  /** Number of harvests that are still missing for the next level, or 0 at the highest level. */
  static nextLevelNeedPlant(flowerId: number, level: number, count: number): number {
    const next = FlowerGrowConf.levelsOf(flowerId)[level];
    return next ? next.plantNum - count : 0;
  }

  private static levelsOf(flowerId: number): Level[] {
    return FlowerGrowConf.flowerGrowHashMap.get(flowerId)!;
  }
}

import { BuildingUpgradeConf } from '#clientCore/produce/BuildingUpgradeConf';
import * as xls from '#core/xls/xls';
import { crystalPeriod, TREE_BUILDING_TYPE } from '#rules/spirittree';

export const topLevel = () => BuildingUpgradeConf.getMaxLevel(TREE_BUILDING_TYPE);

/** Returns the table row of a level. Levels beyond the last one get the row of the last. */
export const rowOfLevel = (level: number) =>
  BuildingUpgradeConf.getCurUpgradeInfoByTypeAndLevel(TREE_BUILDING_TYPE, Math.min(level, topLevel()))!;

/** The seconds that a crystal takes to grow at that level. */
export const periodAt = (level: number) => crystalPeriod(level, xls.get('global').getValues()[0].treeEnergy);

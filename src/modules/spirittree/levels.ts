import * as xls from '#core/xls/xls';
import { crystalPeriod, TREE_BUILDING_TYPE } from '#rules/spiritTree';

/** The tree's rows, from level 1 up. */
export const treeLevels = () =>
  xls
    .get('manageBuildingUpdate')
    .getValues()
    .filter(({ buildingTypeId }) => buildingTypeId === TREE_BUILDING_TYPE);

export const topLevel = () => treeLevels().at(-1)!.level;

/** The seconds that a crystal takes to grow at that level. */
export const periodAt = (level: number) => crystalPeriod(level, xls.get('global').getValues()[0].treeEnergy);

import * as xls from '#core/xls/xls';
import { TREE_BUILDING_TYPE } from '#rules/spiritTree';

/** The tree's rows, from level 1 up. */
export const treeLevels = () =>
  xls
    .get('manageBuildingUpdate')
    .getValues()
    .filter(({ buildingTypeId }) => buildingTypeId === TREE_BUILDING_TYPE);

export const topLevel = () => treeLevels().at(-1)!.level;

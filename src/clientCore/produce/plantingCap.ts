import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { ScienceTreeManager } from '#clientCore/scienceTree/ScienceTreeManager';
import { TREE_BUILDING_TYPE } from '#rules/spirittree';
import { BuildingUpgradeConf } from './BuildingUpgradeConf';

const BY_SCIENCE = 1;
const BY_PET_CARD = 4;

/** How many flowers of all kinds may grow in the player's home. */
export function plantingCap(): number {
  return (
    BuildingUpgradeConf.getGodTreeInfo(TREE_BUILDING_TYPE)!.plantLimit +
    ScienceTreeManager.ins.increment(BY_SCIENCE) +
    FlowerPetInfo.getPrivilegeByType(BY_PET_CARD)
  );
}

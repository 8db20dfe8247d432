import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { ScienceTreeManager } from '#clientCore/scienceTree/ScienceTreeManager';
import { PRIVILEGE } from '#rules/flowerPet';
import { SCIENCE } from '#rules/scienceTree';
import { TREE_BUILDING_TYPE } from '#rules/spirittree';
import { BuildingUpgradeConf } from './BuildingUpgradeConf';

/** Limit on the number of flowers that can grow in the player's home at the same time. */
export function plantingCap(): number {
  return (
    BuildingUpgradeConf.getGodTreeInfo(TREE_BUILDING_TYPE)!.plantLimit +
    ScienceTreeManager.ins.increment(SCIENCE.MORE_PLANTS) +
    FlowerPetInfo.getPrivilegeByType(PRIVILEGE.MORE_PLANTS)
  );
}

import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import { BuildingUpgradeConf } from '#clientCore/produce/BuildingUpgradeConf';
import { ScienceTreeManager } from '#clientCore/scienceTree/ScienceTreeManager';
import * as xls from '#core/xls/xls';
import { ELF_ENERGY } from '#rules/elfEnergy';
import { meetsLimit, productTime } from '#rules/production';
import { SCIENCE } from '#rules/scienceTree';

// Data about workshops for the cards and the panels, by item id.

export type Level = xls.Row<'manageBuildingUpdate'>;

/** Returns the player's workshop, or undefined if they have not bought it. */
export const ownWorkshop = (id: number) => MapItemsInfoManager.instance.getBuildingInfoByID(id);

export function recipeOf(id: number): xls.Row<'manageBuildingFormula'> {
  return xls.get('manageBuildingFormula').get(xls.get('manageBuildingId').get(id)!.unlock1Formula)!;
}

/** Returns the table row for a workshop's level, or for level 1 if the player has not bought the workshop. */
export function currentLevel(id: number): Level {
  const { buildingType } = xls.get('manageBuildingId').get(id)!;
  return BuildingUpgradeConf.getCurUpgradeInfoByTypeAndLevel(buildingType, ownWorkshop(id)?.level ?? 1)!;
}

export function nextLevel({ upgradeType, level }: MapItemInfo): Level | null {
  return BuildingUpgradeConf.getNextUpgradeInfoByTypeAndLevel(upgradeType, level);
}

/** Returns the seconds that one product takes. The workshop's level and science make this time shorter. */
export function timeOfProduct(id: number): number {
  const science = ScienceTreeManager.ins.increment(SCIENCE.FASTER_WORK);
  return productTime(recipeOf(id).timeS, currentLevel(id).efficiency, science);
}

/** Returns the seconds that one product takes at a given level, without the effect of science. */
export function timeAtLevel(id: number, { efficiency }: Level): number {
  return Math.floor((recipeOf(id).timeS * (100 - efficiency)) / 100);
}

/** The costs of the upgrade to a level. Elf energy comes last. */
export const costsOf = ({ item, energy }: Level): xls.pair[] => [...item, { v1: ELF_ENERGY, v2: energy }];

export const canAfford = (level: Level) =>
  costsOf(level).every(({ v1: id, v2: count }) => ItemsInfo.getItemNum(id) >= count);

export const isAllowed = ({ limit }: Level) => meetsLimit(limit, LocalInfo.userLv, LocalInfo.treeLv);

export function checkCanUpgrade(workshop: MapItemInfo): boolean {
  const next = nextLevel(workshop);
  return next !== null && isAllowed(next) && canAfford(next);
}

import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import type { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import { plantingCap } from '#clientCore/produce/plantingCap';
import { ITEM_KIND } from '#rules/map';

const store = () => MapItemsInfoManager.instance;
const seedOf = (flowerId: number) => SeedFlowerRelateConf.getRelateID(flowerId)!;

/**
 * Takes a seed or a decoration from the package. Does nothing for a workshop: its own record contains whether it is in
 * the package.
 */
export function takeFromStock({ id, type, isDecoration }: MapItemInfo): void {
  if (type === ITEM_KIND.FLOWER) store().reduceSeed(seedOf(id));
  else if (isDecoration) store().reduceDeco(id);
}

export function returnToStock({ id, type, isDecoration }: MapItemInfo): void {
  if (type === ITEM_KIND.FLOWER) store().addSeedToPackage(seedOf(id), 1);
  else if (isDecoration) store().addOneDecToPackage(id);
}

/** Whether another item of the same kind can be placed next. */
export function checkCanAddNextOne({ id, type }: MapItemInfo): boolean {
  if (type === ITEM_KIND.FLOWER) return !mapFlowerIsFull() && store().getPackageSeedNum(seedOf(id)) > 0;
  return type === ITEM_KIND.DECORATION && store().getPackageDecorationNumInById(id) > 0;
}

/** Whether the limit on flowers is reached. A flower that was picked up from the map still counts. */
export function mapFlowerIsFull(): boolean {
  return store().getAllFlowerInMap().length >= plantingCap();
}

import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import * as pathConfig from '#core/res/pathConfig';
import { EditorTab } from './EditorTab';

/** Something in the package, as the editor's list shows it. */
export interface ListEntry {
  /** Of what it is on the map: a seed has its flower's. */
  id: number;
  name: string;
  putType: number;
  icon: string;
  /** Workshops have none. */
  num?: number;
  /** The record to take in hand. */
  take(): MapItemInfo;
}

export function listEntries(tab: number): ListEntry[] {
  const store = MapItemsInfoManager.instance;
  if (tab === EditorTab.WORKSHOPS)
    return store.getBuildingsInPackage().map((info) => {
      const { id, name, putType } = info;
      return { id, name, putType, icon: pathConfig.getBuildingIconPath(id), take: () => info };
    });
  if (tab === EditorTab.SEEDS)
    return store.getSeedInPackage().map((seed) => {
      const flowerId = SeedFlowerRelateConf.getRelateID(seed.seedID)!;
      return stack(flowerId, seed, pathConfig.getSeedIconPath(flowerId));
    });
  return store
    .getDecorationInPackage()
    .map((each) => stack(each.decoID, each, ItemsInfo.getItemIconUrl(each.decoID)));
}

function stack(
  id: number,
  { name, putType, num }: Pick<ListEntry, 'name' | 'putType' | 'num'>,
  icon: string,
): ListEntry {
  return { id, name, putType, num, icon, take: () => MapItemInfo.createMapItemInfoByID(id) };
}

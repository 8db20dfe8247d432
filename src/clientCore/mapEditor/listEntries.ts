import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import { MapItemInfo } from '#clientCore/map/MapItemInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import * as pathConfig from '#core/res/pathConfig';
import { EditorTab } from './EditorTab';

/** An entry in the editor's list of packed items. */
export interface ListEntry {
  /** Id of the item on the map. For a seed, this is the id of its flower. */
  id: number;
  name: string;
  putType: number;
  icon: string;
  /** Number in the package. `undefined` for workshops. */
  num?: number;
  /** Returns the record of the item to place. Creates a new one for a seed or a decoration. */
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

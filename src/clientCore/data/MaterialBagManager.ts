import * as net from '#core/net/net';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { ELF_ENERGY } from '#rules/elfEnergy';
import { GoodsInfo } from './GoodsInfo';
import { LocalInfo } from './LocalInfo';

export interface MaterialEntry {
  goodsInfo: GoodsInfo;
  xlsInfo: xls.Row<'materialBag'> | null;
}

/** The warehouse, with materials and products. */
export class MaterialBagManager {
  private static readonly bag = new HashMap<MaterialEntry>();
  /** Returns the elf energy. It counts as a material, but is stored in the energy orbs instead of the warehouse. */
  static elfEnergy: () => number = () => 0;

  static async setUp(): Promise<void> {
    const { mts } = await net.sendAndWait(new pb.cs_get_all_mts());
    MaterialBagManager.bag.clear();
    MaterialBagManager.update(mts);
  }

  /** Applies new counts from the server. Unlike in the item bag, an entry with a count of 0 stays. */
  static update(materials: readonly pb.Mts[]): void {
    for (const { mtsId, mtsCnt } of materials) {
      const entry = MaterialBagManager.bag.get(mtsId);
      if (entry) entry.goodsInfo.itemNum = mtsCnt;
      else {
        const xlsInfo = xls.get('materialBag').get(mtsId);
        MaterialBagManager.bag.add(mtsId, { goodsInfo: new GoodsInfo(mtsId, mtsCnt), xlsInfo });
      }
    }
  }

  static getItemNum(id: number): number {
    if (id === ELF_ENERGY) return MaterialBagManager.elfEnergy();
    return MaterialBagManager.bag.get(id)?.goodsInfo.itemNum ?? 0;
  }

  /** Returns all materials that the player has ever had, in the order in which they were first seen. */
  static getAllItems(): MaterialEntry[] {
    return MaterialBagManager.bag.getValues();
  }

  /** Ids of the materials that the player has now. */
  static get heldIds(): number[] {
    const stacks = MaterialBagManager.getAllItems().map(({ goodsInfo }) => goodsInfo);
    return stacks.filter(({ itemNum }) => itemNum > 0).map(({ itemID }) => itemID);
  }

  /** Whether the player has ever had the material. */
  static checkMatUnlock(id: number): boolean {
    return MaterialBagManager.bag.has(id);
  }

  static getCanStoreNum(): number {
    return Math.max(0, LocalInfo.pkgSize - MaterialBagManager.stored);
  }

  static get isWareHouseFull(): boolean {
    return MaterialBagManager.stored >= LocalInfo.pkgSize;
  }

  /** Total number of items in the warehouse. */
  static get stored(): number {
    return MaterialBagManager.getAllItems().reduce((sum, { goodsInfo }) => sum + goodsInfo.itemNum, 0);
  }
}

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

/** The warehouse of materials and products. */
export class MaterialBagManager {
  private static readonly bag = new HashMap<MaterialEntry>();
  /** Elf energy is a material that nobody stores: the energy orbs say how much there is. */
  static elfEnergy: () => number = () => 0;

  static async setUp(): Promise<void> {
    const { mts } = await net.sendAndWait(new pb.cs_get_all_mts());
    MaterialBagManager.bag.clear();
    MaterialBagManager.update(mts);
  }

  /** Takes over the counts that the server told. An entry stays when its count falls to 0. */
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

  /** In the order in which the materials were first seen. */
  static getAllItems(): MaterialEntry[] {
    return MaterialBagManager.bag.getValues();
  }

  /** Of those, the ones that are not used up. */
  static get heldIds(): number[] {
    const stacks = MaterialBagManager.getAllItems().map(({ goodsInfo }) => goodsInfo);
    return stacks.filter(({ itemNum }) => itemNum > 0).map(({ itemID }) => itemID);
  }

  /** Whether the player ever had it. */
  static checkMatUnlock(id: number): boolean {
    return MaterialBagManager.bag.has(id);
  }

  static getCanStoreNum(): number {
    return Math.max(0, LocalInfo.pkgSize - MaterialBagManager.stored);
  }

  static get isWareHouseFull(): boolean {
    return MaterialBagManager.stored >= LocalInfo.pkgSize;
  }

  /** How many things the warehouse holds. */
  static get stored(): number {
    return MaterialBagManager.getAllItems().reduce((sum, { goodsInfo }) => sum + goodsInfo.itemNum, 0);
  }
}

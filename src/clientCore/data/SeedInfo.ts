import * as xls from '#core/xls/xls';
import { SeedFlowerRelateConf } from './SeedFlowerRelateConf';

/** A seed in the player's storage, with its count. */
export class SeedInfo {
  seedID = 0;
  num = 0;
  name = '';
  /** The kind of ground on which its flower can be placed. */
  putType = 0;

  createSeedInfo(id: number, count: number): void {
    const flower = xls.get('manageBuildingId').get(SeedFlowerRelateConf.getRelateID(id)!)!;
    const { name } = xls.get('itemBag').get(id)!;
    Object.assign(this, { seedID: id, num: count, name, putType: flower.mapArea });
  }
}

import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';

/** Maps seeds to their flowers, and flowers to their seeds. */
export class SeedFlowerRelateConf {
  private static readonly relateHashMap = new HashMap<number>();

  static setUp(): void {
    const related = SeedFlowerRelateConf.relateHashMap;
    related.clear();
    for (const { flowerId, plantExpend } of xls.get('flowerPlant').getValues()) {
      related.add(flowerId, plantExpend);
      related.add(plantExpend, flowerId);
    }
  }

  static isFlower(id: number): boolean {
    return id > 900000 && id < 999999;
  }

  static isSeed(id: number): boolean {
    return id > 2000000 && id < 2099999;
  }

  /** Returns the seed of a flower or the flower of a seed, and null for anything else. */
  static getRelateID(id: number): number | null {
    return SeedFlowerRelateConf.relateHashMap.get(id);
  }
}

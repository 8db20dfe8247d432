import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { ClothInfo } from './ClothInfo';
import type { ClothPart } from './ClothPartInfo';

/** The content of a clothes file, by the ids of the pieces. */
export type ClothParts = Record<string, { id: number; partArr: ClothPart[] }>;

/** The clothing catalogue: all pieces that avatars can wear. */
export class ClothData {
  private static readonly clothes = new HashMap<ClothInfo>();

  static initData(pieces: ClothParts): void {
    const rows = xls.get('itemCloth');
    for (const [key, { id, partArr }] of Object.entries(pieces ?? {})) {
      const row = rows.get(id);
      if (row) ClothData.clothes.add(key, new ClothInfo(row, partArr));
    }
  }

  /**
   * Adds the pieces of the second clothes file. If both files have a piece with the same id, the one from the second
   * file is used.
   */
  static initDataNew(pieces: ClothParts): void {
    ClothData.initData(pieces);
  }

  static getCloth(id: number | string): ClothInfo | null {
    return ClothData.clothes.get(id);
  }
}

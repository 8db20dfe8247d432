import * as xls from '#core/xls/xls';

/** A decoration in the player's storage, with its count. */
export class DecorationInfo {
  decoID = 0;
  num = 0;
  name = '';
  /** The kind of ground on which it can be placed. */
  putType = 0;

  createDecorationInfo(id: number, count: number): void {
    const { name, mapArea } = xls.get('manageBuildingId').get(id)!;
    Object.assign(this, { decoID: id, num: count, name, putType: mapArea });
  }
}

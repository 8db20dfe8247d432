import * as xls from '#core/xls/xls';

/** A stack of one decoration that is kept in store. */
export class DecorationInfo {
  decoID = 0;
  num = 0;
  name = '';
  /** The kind of ground that it stands on. */
  putType = 0;

  createDecorationInfo(id: number, count: number): void {
    const { name, mapArea } = xls.get('manageBuildingId').get(id)!;
    Object.assign(this, { decoID: id, num: count, name, putType: mapArea });
  }
}

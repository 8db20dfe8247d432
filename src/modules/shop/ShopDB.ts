import * as xls from '#core/xls/xls';

/** The plant shop's catalogue. */
export class ShopDB {
  private readonly rows = xls.get('shop').getValues();

  /** Returns the items of a type: 1 for seeds, 2 for workshops, 3 for decorations. */
  getListbyType(type: number): xls.Row<'shop'>[] {
    return this.rows.filter((row) => row.type === type);
  }
}

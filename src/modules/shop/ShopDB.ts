import * as xls from '#core/xls/xls';

/** The plant shop's catalogue. */
export class ShopDB {
  private readonly rows = xls.get('shop').getValues();

  /** 1 seeds, 2 workshops, 3 decorations */
  getListbyType(type: number): xls.Row<'shop'>[] {
    return this.rows.filter((row) => row.type === type);
  }
}

import { LocalInfo } from '#clientCore/data/LocalInfo';
import * as xls from '#core/xls/xls';

const BY_LEVEL = 1;
const BY_TREE = 3;

/** The plant shop's catalogue. */
export class ShopDB {
  private readonly rows = xls.get('shop').getValues();

  /** Why a row cannot be bought yet; empty when it can. */
  static parseUnlockInfo(condition: xls.pair | undefined): string {
    if (condition?.v1 === BY_LEVEL && LocalInfo.userLv < condition.v2) return `角色等级达到${condition.v2}`;
    if (condition?.v1 === BY_TREE && LocalInfo.treeLv < condition.v2) return `精灵树等级${condition.v2}`;
    return '';
  }

  /** 1 seeds, 2 workshops, 3 decorations */
  getListbyType(type: number): xls.Row<'shop'>[] {
    return this.rows.filter((row) => row.type === type);
  }
}

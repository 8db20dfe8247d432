import { groupBy } from '#core/util/groupBy';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { KIND, kindOf } from '#rules/item';
import { isForSex } from '#rules/sex';
import { LocalInfo } from './LocalInfo';

export interface SuitInfo {
  suitInfo: xls.Row<'suits'>;
  /** Ids of the pieces for one sex, in the order of the table. Undefined if there are none. */
  clothes?: number[];
  /** Whether the player owns all these pieces. */
  allGet: boolean;
}

/** Knows which clothes belong to a suit. */
export class SuitsInfo {
  /** The pieces of each suit, for both sexes. */
  private static pieces = new HashMap<xls.Row<'itemCloth'>[]>();

  /** Call this when the tables `itemCloth` and `suits` have loaded. */
  static setup(): void {
    SuitsInfo.pieces = groupBy(xls.get('itemCloth').getValues(), (piece) => piece.suitId);
  }

  static getSuitInfo(id: number, sex = LocalInfo.sex): SuitInfo {
    const worn = SuitsInfo.pieces.get(id)?.filter((piece) => isForSex(piece, sex));
    const clothes = worn?.length ? worn.map((piece) => piece.clothesId) : undefined;
    if (!clothes) console.warn(`suit ${id} has no pieces for sex ${sex}`);
    const allGet = clothes?.every((piece) => LocalInfo.checkHaveCloth(piece)) ?? false;
    return { suitInfo: xls.get('suits').get(id)!, clothes, allGet };
  }

  /** Returns the items that the player gets with an item: the pieces of a suit, or just the item itself. */
  static partsOf(id: number): readonly number[] {
    return kindOf(id) === KIND.SUIT ? (SuitsInfo.getSuitInfo(id).clothes ?? []) : [id];
  }

  static getAllMySuit(): number[] {
    const ids = xls
      .get('suits')
      .getValues()
      .map(({ id }) => id);
    return ids.filter((id) => SuitsInfo.getSuitInfo(id).allGet);
  }
}

import { groupBy } from '#core/util/groupBy';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { KIND, kindOf } from '#rules/item';
import { isForSex } from '#rules/sex';
import { LocalInfo } from './LocalInfo';

export interface SuitInfo {
  suitInfo: xls.Row<'suits'>;
  /** The pieces for one sex in the table's order, nothing when there are none. */
  clothes?: number[];
  /** Whether the player owns them all. */
  allGet: boolean;
}

/** Which clothes make up a suit. */
export class SuitsInfo {
  /** The pieces of each suit, for both sexes. */
  private static pieces = new HashMap<xls.Row<'itemCloth'>[]>();

  /** The tables `itemCloth` and `suits` must be loaded. */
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

  /** What the player holds of something: a suit is its pieces. */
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

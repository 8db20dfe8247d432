import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { LocalInfo } from './LocalInfo';

declare module '#core/xls/xls' {
  interface Tables {
    itemCloth: {
      clothesId: number;
      name: string;
      /** 0 for a piece of no suit. */
      suitId: number;
      /** The place on the body that it covers. */
      kind: number;
      /** 0 both, 1 female, 2 male */
      sex: number;
      quality: number;
      captions: string;
    };
  }
}

export interface SuitInfo {
  suitInfo: xls.Row<'suits'>;
  /** The pieces for one sex in the table's order, nothing when there are none. */
  clothes?: number[];
  /** Whether the player owns them all. */
  allGet: boolean;
}

const BOTH = 0;
const FEMALE = 1;
const MALE = 2;

/** Which clothes make up a suit. */
export class SuitsInfo {
  private static readonly pieces = { [FEMALE]: new HashMap<number[]>(), [MALE]: new HashMap<number[]>() };

  /** The tables `itemCloth` and `suits` must be loaded. */
  static setup(): void {
    for (const sex of [FEMALE, MALE] as const) {
      const suits = SuitsInfo.pieces[sex];
      suits.clear();
      for (const piece of xls.get('itemCloth').getValues()) {
        if (piece.sex !== sex && piece.sex !== BOTH) continue;
        suits.add(piece.suitId, [...(suits.get(piece.suitId) ?? []), piece.clothesId]);
      }
    }
  }

  static getSuitInfo(id: number, sex = LocalInfo.sex): SuitInfo {
    const clothes = SuitsInfo.pieces[sex === FEMALE ? FEMALE : MALE].get(id) ?? undefined;
    if (!clothes) console.warn(`suit ${id} has no pieces for sex ${sex}`);
    const allGet = clothes?.every((piece) => LocalInfo.checkHaveCloth(piece)) ?? false;
    return { suitInfo: xls.get('suits').get(id)!, clothes, allGet };
  }

  static getAllMySuit(): number[] {
    const ids = xls
      .get('suits')
      .getValues()
      .map(({ id }) => id);
    return ids.filter((id) => SuitsInfo.getSuitInfo(id).allGet);
  }
}

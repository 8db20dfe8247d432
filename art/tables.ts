import { row, table } from '../server/core/tables';

/** The row of an id in a config table, or nothing. */
export const fieldsOf = <T>(tableName: string, id: number) => row<T>(tableName, id);

export const allRows = <T>(tableName: string) => [...table<T>(tableName).values()];

/** The name that a table gives an id, so that things look like what they are called. */
export function nameOf(tableName: string, id: number): string {
  return row(tableName, id)?.name ?? '';
}

export interface ClothesRow {
  clothesId: number;
  name: string;
  suitId: number;
  kind: number;
  /** 0 for both, 1 female, 2 male. */
  sex: number;
  quality: number;
}

/** The last two digits of a clothes id are its kind, 30 more for men and 60 more for both. */
const guessed = (clothesId: number): ClothesRow => ({
  clothesId,
  name: '',
  suitId: 0,
  quality: 1,
  kind: (clothesId % 100) % 30,
  sex: Math.floor((clothesId % 100) / 30) + 1,
});

export function clothesRow(id: number): ClothesRow {
  return row<ClothesRow>('itemCloth', id) ?? guessed(id);
}
